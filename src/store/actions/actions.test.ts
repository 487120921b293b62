/*
 * Runs actions on a real store and compares the state before and after. Each row of the table
 * gives the known starting fields, a callback that calls actions, and the expected changes;
 * changesAfter creates a store for the row, runs the callback and returns the difference. A field
 * that an action changes unexpectedly therefore fails the row too, and an empty object means that
 * nothing may change. The purge test compares the whole state instead, because there it matters
 * what is left.
 */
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

/**
 * The actions as the store offers them: callers pass only the payload, and the store adds the
 * state.
 */
type Act = Dispatchers<typeof actions>;

/** Returns the fields that differ after the actions, with their new values. */
function changesAfter(known: Partial<AppState>, run: (act: Act) => void): object {
  const store = createStore(newAppState(known), actions);
  // No copy is taken here, so the comparison relies on actions that return new maps and arrays
  // instead of changing the old ones in place.
  const before = store.getState();
  run(store.actions);
  // Compares by content, so a new but equal array doesn't count as a change. It goes through the
  // fields of the new state, so a cleared field shows up only if it is still there with the value
  // undefined.
  const changes = Object.entries(store.getState()).filter(
    ([name, value]) => !isDeepStrictEqual(value, before[name as keyof AppState]),
  );
  return Object.fromEntries(changes);
}

/**
 * The signed-in member is 'me'. The rows about leaderboards and followings use the same id as a
 * map key to tell the member's own entries from those of others.
 */
const secureStorage = SecureStorage.make({
  token: 'token',
  deviceToken: 'device',
  userInfo: UserInfo.make({ id: 'me' }),
});

/**
 * Programs with the same id differ only in their name here, so the name shows which copy an action
 * has kept: the draft, the loaded one or the new one.
 */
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
const ranked = (userId: string, index: number) =>
  LeaderboardMember.make({
    userId,
    username: userId,
    rank: index + 1,
    score: 9,
    leaderboardId: 'b',
  });
/**
 * map passes the index to ranked, so the first member gets rank 1. The rows list 'rude' last, so
 * 'kind' has rank 1 before and after the removal, and the expected board can be built in the same
 * way.
 */
const board = (...userIds: readonly string[]) => new Map([['b', userIds.map(ranked)]]);

const strap = { id: 'strap', name: 'Chest strap' };
/**
 * Has the id of strap but another name. removeHRMDevice treats the two as different monitors: if
 * both are paired, it removes just the one with the same id and name.
 */
const renamed = { id: 'strap', name: 'My strap' };

// A row holds a callback instead of an action name and a payload, so that it can call several
// actions one after the other on the same store.
test.each<[what: string, known: Partial<AppState>, run: (act: Act) => void, changes: object]>([
  [
    'setFeatureFlagOverrides keeps earlier overrides',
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
    'setFeatureFlagOverrides removes all overrides when the map is empty',
    { featureFlagOverrides: new Map([['mobile_chatbot', true]]) },
    (act) => act.setFeatureFlagOverrides(new Map()),
    { featureFlagOverrides: new Map() },
  ],
  [
    'setAppVersionInfo creates the app details when there are none',
    {},
    (act) => act.setAppVersionInfo({ version: '1.2.0', buildNumber: 7 }),
    { appDetails: AppDetails.make({ version: '1.2.0', buildNumber: 7 }) },
  ],
  [
    'connectedToHRMDevice adds a heart-rate monitor only once',
    {},
    (act) => {
      act.connectedToHRMDevice(strap);
      // Passes a copy, so the monitor has to be recognized by its contents. A comparison of
      // references would add it a second time.
      act.connectedToHRMDevice({ ...strap });
    },
    { pairedHRMDevices: [strap], lastPairedHRMDevice: strap },
  ],
  [
    'removeHRMDevice also clears the last paired monitor when that is removed',
    { pairedHRMDevices: [renamed, strap], lastPairedHRMDevice: strap },
    (act) => act.removeHRMDevice({ ...strap }),
    { pairedHRMDevices: [renamed], lastPairedHRMDevice: undefined },
  ],
  [
    'removeHRMDevice changes nothing when the name of the monitor differs',
    { pairedHRMDevices: [strap], lastPairedHRMDevice: strap },
    (act) => act.removeHRMDevice(renamed),
    {},
  ],
  [
    'dismissScorecardPopover creates the settings when there are none',
    {},
    (act) => act.dismissScorecardPopover('program'),
    { userSettings: UserSettings.make({ hasHiddenProgramScorecardPopover: true }) },
  ],
  [
    'changeExploreSearchText removes the results when the text is empty',
    { exploreSearchText: 'yoga', exploreSearchTileGroups: [] },
    (act) => act.changeExploreSearchText(''),
    { exploreSearchText: '', exploreSearchTileGroups: undefined },
  ],
  [
    'changeExploreSearchText keeps the results while the member types',
    { exploreSearchText: 'yoga', exploreSearchTileGroups: [] },
    (act) => act.changeExploreSearchText('yoga f'),
    { exploreSearchText: 'yoga f' },
  ],
  [
    'updateFeedbackRating keeps the last rating of each feedback',
    {},
    (act) => {
      act.updateFeedbackRating({ setActivityId: 'set', feedbackId: 'knees', isThumbsUp: true });
      act.updateFeedbackRating({ setActivityId: 'set', feedbackId: 'back', isThumbsUp: true });
      // Replaces the first rating of 'knees' and leaves 'back' alone, so the inner map ends with
      // false for 'knees' and true for 'back'.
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
    'addUserProgram replaces the draft, but not a loaded program with the same id',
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
    'updateDraftUserProgram doesn’t restore a finished draft',
    { userPrograms: [program('done')], draftUserPrograms: [] },
    (act) => act.updateDraftUserProgram(program('done', 'Draft')),
    {},
  ],
  [
    'updateUserProgram changes the program in all fields that contain it',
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
    'updateUserProgram adds a program that the list does not contain',
    { programs: new Map([['new', program('new', 'Loaded')]]) },
    (act) => act.updateUserProgram(program('new')),
    { userPrograms: [program('new')] },
  ],
  [
    'removeUserProgram keeps a draft with the same id',
    {
      userPrograms: [program('gone')],
      draftUserPrograms: [program('gone')],
      programs: new Map([['gone', program('gone')]]),
    },
    (act) => act.removeUserProgram('gone'),
    { userPrograms: [], programs: new Map() },
  ],
  [
    'removeBlockedUsersFromLeaderboard keeps the mini leaderboards of other members',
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
    'setUserFollowingStatus unblocks a followed person, and puts them first',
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
    'setUserFollowingStatus removes a blocked person only from the member’s own lists',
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
    'setUserFollowingStatus changes nothing without a signed-in member',
    { blockedUsers: [user('ann')] },
    (act) => act.setUserFollowingStatus({ status: 'following', user: user('ann') }),
    {},
  ],
])('%s', (_what, known, run, changes) => {
  // toStrictEqual tells a field that is undefined from one that is absent. A row that expects a
  // cleared field, such as lastPairedHRMDevice, must therefore list it as undefined.
  expect(changesAfter(known, run)).toStrictEqual(changes);
});

test('purge keeps only the settings of the device', () => {
  const device = {
    appDetails: AppDetails.make({ version: '1.2.0' }),
    environmentOverride: 'qa' as const,
    proxyHost: 'proxy',
    proxyPort: '8080',
  };
  // Adds a session, a search text and a list of programs to the device settings, so that purge has
  // something to remove.
  const known = { ...device, secureStorage, exploreSearchText: 'yoga', userPrograms: [] };
  const store = createStore(newAppState(known), actions);
  store.actions.purge();
  // The token and the user info are left out on purpose: of the session, only the device token
  // survives.
  const session = SecureStorage.make({ deviceToken: 'device' });
  // purge creates a new id that can't be known in advance. It is read from the result and put into
  // the expected state below, so the check that it differs from the old id has to be made
  // separately.
  const { launchDarklyUniqueId } = store.getState().secureStorage;
  expect(launchDarklyUniqueId).not.toBe(secureStorage.launchDarklyUniqueId);
  // Unlike the table, this uses toEqual, which treats a field that is undefined like one that is
  // absent.
  expect(store.getState()).toEqual(
    AppState.make({ ...device, secureStorage: { ...session, launchDarklyUniqueId } }),
  );
});
