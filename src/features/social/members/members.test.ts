import { act, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

type App = Awaited<ReturnType<typeof openScreen>>;

const me = ({ cloud }: App) => cloud.world.members.get('active-member')!;
const openFriends = (intent: 'viewFollowing' | 'viewFollowers' = 'viewFollowing') =>
  openScreen(
    'socialConnections',
    { intent },
    {
      as: 'active-member',
      given: ({ world }) => world.members.get('active-member')!.blocked.clear(),
    },
  );

test('whoever is no longer followed can be followed again, until the list is left', async () => {
  const app = await openFriends();
  const followed = () => screen.findAllByText('Following', { selector: 'li *' });
  const [first, second] = await followed();
  app.cloud.hang(endpoints.userRelationshipStats, Infinity);
  await app.user.click(first!);
  await app.tap('Follow');
  await expect.poll(() => me(app).followings.size).toBe(13);
  await app.dontSee('Follow');
  await app.user.click(second!);
  await app.see('Follow');
  app.back();
  app.cloud.hang(endpoints.followings, Infinity);
  goTo('socialConnections', {});
  expect(await followed()).toHaveLength(12);
  await app.dontSee('Follow');
});

test('the list of friends shows a friend again when the server says that they are followed', async () => {
  const app = await openFriends();
  const rows = () => screen.queryAllByText('Following', { selector: 'li *' });
  await expect.poll(rows).toHaveLength(13);
  app.back();
  // Earlier versions of the app saved the list, but not whom the member follows.
  act(() => appStore.replaceState({ ...appStore.getState(), follows: new Set() }));
  goTo('socialConnections', {});
  await expect.poll(rows).toHaveLength(13);
});

test('a member who leaves at once follows nobody any more whom they gave up', async () => {
  const app = await openScreen('publicProfile', { userId: 'june' }, { as: 'active-member' });
  await app.see('Recent Activity');
  const isFollowed = () => appStore.getState().follows.has('june');
  await app.user.click(screen.getByRole('button', { name: /^Following: / }));
  app.back();
  await expect.poll(isFollowed).toBe(false);
  expect(me(app).followings).not.toContain('june');
});

test('followers are shown to who asks for them, also if they follow nobody and if these have no username', async () => {
  const app = await openScreen(
    'socialConnections',
    { intent: 'viewFollowers' },
    {
      as: 'new-member',
      given: ({ world }) => world.members.get('guest-member')!.followings.add('new-member'),
    },
  );
  await app.see('1 Follower');
  await app.see('Follow: Wexal member');
});

test('the friends of somebody whose numbers could not be loaded are asked for again', async () => {
  const app = await openScreen(
    'socialConnections',
    { userId: 'june' },
    {
      as: 'active-member',
      given: (cloud) => cloud.fail(endpoints.userRelationshipStats, 500, Infinity),
    },
  );
  await app.see('Try Again');
  app.cloud.reset();
  await app.tap('Try Again');
  await app.see(/\d Followers/);
});

test('a refused follow says whom it concerns, and shows what holds', async () => {
  const app = await openScreen('publicProfile', { userId: 'kofi' }, { as: 'new-member' });
  app.cloud.fail(endpoints.followings, 400, 1, 'post');
  await app.tap('Follow');
  await app.see(/Failed to follow Kofi/);
  await app.see('Follow this user to see their progress');
});

test('a follower who is blocked leaves the lists, and stands among the blocked until the last is free', async () => {
  const app = await openFriends('viewFollowers');
  const ranked = LeaderboardMember.make({
    leaderboardId: DAYS_AND_TIME_LEADERBOARD,
    userId: 'veteran-member',
    username: '',
    rank: 1,
    score: 1,
  });
  storeActions().leaderboardRanksShown({ leaderboardId: ranked.leaderboardId, members: [ranked] });
  await app.tap(/^Utility Menu/);
  await app.tap('Block User');
  await expect.poll(() => me(app).blocked.size).toBe(1);
  const { bottomLeaderboardMembers: ranks } = appStore.getState();
  expect(ranks?.get(DAYS_AND_TIME_LEADERBOARD)).toEqual([]);
  await app.see('No Followers Yet');
  await app.tap('Blocked Accounts');
  await app.tap('Unblock');
  await app.seePage('socialConnections');
  expect(me(app).blocked.size).toBe(0);
});
