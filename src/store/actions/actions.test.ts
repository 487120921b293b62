import { isDeepStrictEqual } from 'node:util';
import { expect, test } from 'vitest';
import { AppDetails } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserSettings } from '#models/account/settings.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { AppState } from '#models/AppState.ts';
import { Program } from '#models/catalogue/program.ts';
import { LeaderboardMember } from '#models/social/leaderboard.ts';
import { User } from '#models/social/member.ts';
import type { Dispatchers } from '../createStore.ts';
import { createStore } from '../createStore.ts';
import { newAppState } from '../newAppState.ts';
import { actions } from './table.ts';

type Act = Dispatchers<typeof actions>;

/** The fields that differ after the actions, each with what it now holds. */
function changesAfter(known: Partial<AppState>, run: (act: Act) => void): object {
  const store = createStore(newAppState(known), actions);
  const before = store.getState();
  run(store.actions);
  const changes = Object.entries(store.getState()).filter(
    ([name, value]) => !isDeepStrictEqual(value, before[name as keyof AppState]),
  );
  return Object.fromEntries(changes);
}

const secureStorage = SecureStorage.make({
  token: 'token',
  deviceToken: 'device',
  userInfo: UserInfo.make({ id: 'me' }),
});

const program = (id: string, name = 'Own') =>
  Program.make({
    id,
    name,
    description: '',
    workoutsPerWeek: 3,
    weeks: 4,
    publishState: 'published',
    level: 'all',
  });
const user = (userId: string) => User.make({ userId, username: userId, following: false });
const ranked = (userId: string, at: number) =>
  LeaderboardMember.make({ userId, username: userId, rank: at + 1, score: 9, leaderboardId: 'b' });
const board = (...userIds: readonly string[]) => new Map([['b', userIds.map(ranked)]]);

const strap = { id: 'strap', name: 'Chest strap' };
const renamed = { id: 'strap', name: 'My strap' };

test.each<[what: string, known: Partial<AppState>, run: (act: Act) => void, changes: object]>([
  [
    'overrides of flags add up',
    { featureFlagOverrides: new Map([['mobile_chatbot', true]]) },
    (act) => act.setFeatureFlagOverrides(new Map([['mobile_bodygram', false]])),
    {
      featureFlagOverrides: new Map([
        ['mobile_chatbot', true],
        ['mobile_bodygram', false],
      ]),
    },
  ],
  [
    'no overrides take back all of them',
    { featureFlagOverrides: new Map([['mobile_chatbot', true]]) },
    (act) => act.setFeatureFlagOverrides(new Map()),
    { featureFlagOverrides: new Map() },
  ],
  [
    'the first version of the app is remembered',
    {},
    (act) => act.setAppVersionInfo({ version: '1.2.0', buildNumber: 7 }),
    { appDetails: AppDetails.make({ version: '1.2.0', buildNumber: 7 }) },
  ],
  [
    'a heart-rate monitor connected twice is one',
    {},
    (act) => {
      act.connectedToHRMDevice(strap);
      act.connectedToHRMDevice({ ...strap });
    },
    { pairedHRMDevices: [strap], lastPairedHRMDevice: strap },
  ],
  [
    'a removed heart-rate monitor is no longer the last one',
    { pairedHRMDevices: [renamed, strap], lastPairedHRMDevice: strap },
    (act) => act.removeHRMDevice({ ...strap }),
    { pairedHRMDevices: [renamed], lastPairedHRMDevice: undefined },
  ],
  [
    'a heart-rate monitor of another name is another one',
    { pairedHRMDevices: [strap], lastPairedHRMDevice: strap },
    (act) => act.removeHRMDevice(renamed),
    {},
  ],
  [
    'a closed popover is the first setting that is known',
    {},
    (act) => act.dismissScorecardPopover('program'),
    { userSettings: UserSettings.make({ hasHiddenProgramScorecardPopover: true }) },
  ],
  [
    'an empty search has no results, not none yet',
    { exploreSearchText: 'yoga', exploreSearchTileGroups: [] },
    (act) => act.changeExploreSearchText(''),
    { exploreSearchText: '', exploreSearchTileGroups: undefined },
  ],
  [
    'a search that goes on keeps its results',
    { exploreSearchText: 'yoga', exploreSearchTileGroups: [] },
    (act) => act.changeExploreSearchText('yoga f'),
    { exploreSearchText: 'yoga f' },
  ],
  [
    'each feedback keeps its last rating',
    {},
    (act) => {
      act.updateFeedbackRating({ setActivityId: 'set', feedbackId: 'knees', isThumbsUp: true });
      act.updateFeedbackRating({ setActivityId: 'set', feedbackId: 'back', isThumbsUp: true });
      act.updateFeedbackRating({ setActivityId: 'set', feedbackId: 'knees', isThumbsUp: false });
    },
    {
      formFeedbackRatings: new Map([
        [
          'set',
          new Map([
            ['knees', false],
            ['back', true],
          ]),
        ],
      ]),
    },
  ],
  [
    'a new program takes the place of its draft, not of what was loaded under its id',
    {
      userPrograms: [program('old')],
      draftUserPrograms: [program('new', 'Draft'), program('other')],
      programs: new Map([['new', program('new', 'Loaded')]]),
    },
    (act) => act.addUserProgram(program('new')),
    {
      userPrograms: [program('new'), program('old')],
      draftUserPrograms: [program('other')],
    },
  ],
  [
    'a late change to a finished draft doesn’t bring it back',
    { userPrograms: [program('done')], draftUserPrograms: [] },
    (act) => act.updateDraftUserProgram(program('done', 'Draft')),
    {},
  ],
  [
    'a changed program is changed everywhere',
    {
      userPrograms: [program('first'), program('second')],
      programs: new Map([['second', program('second')]]),
    },
    (act) => act.updateUserProgram(program('second', 'Changed')),
    {
      userPrograms: [program('first'), program('second', 'Changed')],
      programs: new Map([['second', program('second', 'Changed')]]),
    },
  ],
  [
    'a changed program that is unknown is a new one',
    { programs: new Map([['new', program('new', 'Loaded')]]) },
    (act) => act.updateUserProgram(program('new')),
    { userPrograms: [program('new')] },
  ],
  [
    'a removed program leaves the drafts alone',
    {
      userPrograms: [program('gone')],
      draftUserPrograms: [program('gone')],
      programs: new Map([['gone', program('gone')]]),
    },
    (act) => act.removeUserProgram('gone'),
    { userPrograms: [], programs: new Map() },
  ],
  [
    'blocked members leave the rankings, but not those of others',
    {
      secureStorage,
      blockedUsers: [user('rude')],
      topLeaderboardMembers: board('kind', 'rude'),
      miniLeaderboards: new Map([
        ['me', board('kind', 'rude')],
        ['friend', board('kind', 'rude')],
      ]),
    },
    (act) => act.removeBlockedUsersFromLeaderboard(),
    {
      topLeaderboardMembers: board('kind'),
      miniLeaderboards: new Map([
        ['me', board('kind')],
        ['friend', board('kind', 'rude')],
      ]),
    },
  ],
  [
    'somebody followed is the first of the followings, and no longer blocked',
    {
      secureStorage,
      blockedUsers: [user('ann')],
      followings: new Map([
        ['me', [user('bob')]],
        ['bob', [user('cat')]],
      ]),
    },
    (act) => act.setUserFollowingStatus({ status: 'following', user: user('ann') }),
    {
      blockedUsers: [],
      followings: new Map([
        ['me', [user('ann'), user('bob')]],
        ['bob', [user('cat')]],
      ]),
    },
  ],
  [
    'somebody blocked leaves the member’s lists alone',
    {
      secureStorage,
      followers: new Map([['me', [user('ann')]]]),
      followings: new Map([['bob', [user('ann')]]]),
    },
    (act) => act.setUserFollowingStatus({ status: 'blocked', user: user('ann') }),
    {
      blockedUsers: [user('ann')],
      followers: new Map([['me', []]]),
    },
  ],
  [
    'nobody follows without being signed in',
    { blockedUsers: [user('ann')] },
    (act) => act.setUserFollowingStatus({ status: 'following', user: user('ann') }),
    {},
  ],
])('%s', (_what, known, run, changes) => {
  expect(changesAfter(known, run)).toStrictEqual(changes);
});

test('logging out leaves a new state on the same device', () => {
  const device = {
    appDetails: AppDetails.make({ version: '1.2.0' }),
    environmentOverride: 'qa' as const,
    proxyHost: 'proxy',
    proxyPort: '8080',
  };
  const known = { ...device, secureStorage, exploreSearchText: 'yoga', userPrograms: [] };
  const store = createStore(newAppState(known), actions);
  store.actions.purge();
  const session = SecureStorage.make({ deviceToken: 'device' });
  const { launchDarklyUniqueId } = store.getState().secureStorage;
  expect(launchDarklyUniqueId).not.toBe(secureStorage.launchDarklyUniqueId);
  expect(store.getState()).toEqual(
    AppState.make({ ...device, secureStorage: { ...session, launchDarklyUniqueId } }),
  );
});
