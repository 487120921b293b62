/*
 * Runs the friends pages, the follow button and the blocked accounts within the rendered app,
 * against a test server. The tests compare what the screen shows with what the server's data or
 * the store holds afterwards. To reach the states between a tap and its result, they make an
 * endpoint hang, fail or lose its response beforehand.
 */
import { act, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

type App = Awaited<ReturnType<typeof renderScreen>>;

const me = ({ server }: App) => server.db.members.get('active-member')!;
const openFriends = (intent: 'viewFollowing' | 'viewFollowers' = 'viewFollowing') =>
  renderScreen(
    'socialConnections',
    { intent },
    {
      as: 'active-member',
      // With nobody blocked at the start, a later size of 1 proves that the block was saved.
      prepare: ({ db }) => db.members.get('active-member')!.blocked.clear(),
    },
  );

test('SocialConnectionsScreen keeps unfollowed people in the list until the member leaves', async () => {
  const app = await openFriends();
  const followed = () => screen.findAllByText('Following', { selector: 'li *' });
  const [first, second] = await followed();
  // New statistics can't arrive from here on, so the rows have to be right without them.
  app.server.hang(endpoints.userRelationshipStats, Infinity);
  await app.user.click(first!);
  // The first person was just unfollowed, yet their row is still there to follow them again. That
  // brings the number back to 13.
  await app.tap('Follow');
  await expect.poll(() => me(app).followings.size).toBe(13);
  await app.dontSee('Follow');
  // The second person stays unfollowed, which the reopened list below depends on.
  await app.user.click(second!);
  await app.see('Follow');
  app.back();
  // With the pages hanging, the reopened list can only come from the store: 13 people less the
  // unfollowed one makes 12.
  app.server.hang(endpoints.followings, Infinity);
  goTo('socialConnections', {});
  expect(await followed()).toHaveLength(12);
  await app.dontSee('Follow');
});

test('SocialConnectionsScreen shows a friend again when the server returns them as followed', async () => {
  const app = await openFriends();
  const rows = () => screen.queryAllByText('Following', { selector: 'li *' });
  await expect.poll(rows).toHaveLength(13);
  app.back();
  // The member has unfollowed them here, and followed them again on another phone.
  act(() => appStore.replaceState({ ...appStore.getState(), follows: new Set() }));
  // With `follows` empty, all 13 known people are hidden on opening. They come back once the
  // server's pages have loaded.
  goTo('socialConnections', {});
  await expect.poll(rows).toHaveLength(13);
});

test('FollowButton unfollows a person even if the member leaves immediately', async () => {
  const app = await renderScreen('publicProfile', { userId: 'june' }, { as: 'active-member' });
  await app.see('Recent Activity');
  const isFollowed = () => appStore.getState().follows.has('june');
  // The page closes right after the tap, so the save has to finish without the button that began
  // it.
  await app.user.click(screen.getByRole('button', { name: /^Following: / }));
  app.back();
  await expect.poll(isFollowed).toBe(false);
  expect(me(app).followings).not.toContain('june');
});

test('SocialConnectionsScreen opens the followers if requested, and shows people without a username', async () => {
  const app = await renderScreen(
    'socialConnections',
    { intent: 'viewFollowers' },
    {
      as: 'new-member',
      // Gives the new member exactly the one follower that the count below expects. The row of
      // this follower shows a general name in place of a username.
      prepare: ({ db }) => db.members.get('guest-member')!.followings.add('new-member'),
    },
  );
  await app.see('1 Follower');
  await app.see('Follow: Wexal member');
});

test('SocialConnectionsScreen offers a retry if the numbers of friends fail to load', async () => {
  const app = await renderScreen(
    'socialConnections',
    { userId: 'june' },
    {
      as: 'active-member',
      // The failure lasts until the reset below, so the numbers can only appear through the tap
      // that follows it.
      prepare: (server) => server.fail(endpoints.userRelationshipStats, 500, Infinity),
    },
  );
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see(/\d Followers/);
});

test('FollowButton names the person in its error message, and shows the old state after a failure', async () => {
  const app = await renderScreen('publicProfile', { userId: 'kofi' }, { as: 'new-member' });
  // Fails the post that saves the follow, and only once.
  app.server.fail(endpoints.followings, 400, 1, 'post');
  await app.tap('Follow');
  await app.see(/Failed to follow Kofi/);
  // The profile still has its text for people who are not followed, because a relation is shown
  // only after it is saved.
  await app.see('Follow this user to see their progress');
});

test('FollowButton shows the new relation if only the response is lost', async () => {
  const app = await renderScreen('blockedAccounts', {}, { as: 'active-member' });
  // The deletion takes effect on the server but its response is lost, so the app has to load the
  // blocked people to learn that it worked.
  app.server.lose(endpoints.unblockUser, 'delete');
  await app.tap('Unblock');
  await app.seePage('notFound'); // the list is empty
  goTo('publicProfile', { userId: 'umar' });
  app.server.lose(endpoints.followings, 'post');
  await app.tap('Follow');
  await app.see('Following');
});

test('FollowButton removes a blocked follower from all lists, and the list of blocked people closes after the last one', async () => {
  const app = await openFriends('viewFollowers');
  // A leaderboard entry for the follower who is blocked below, to show that the block reaches the
  // ranks in the store too.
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
  // The leaderboard keeps its entry in the map, now with no members.
  expect(ranks?.get(DAYS_AND_TIME_LEADERBOARD)).toEqual([]);
  await app.see('No Followers Yet');
  await app.tap('Blocked Accounts');
  // This was the only blocked person, so the page closes by itself and the connections page is
  // back in view.
  await app.tap('Unblock');
  await app.seePage('socialConnections');
  expect(me(app).blocked.size).toBe(0);
});
