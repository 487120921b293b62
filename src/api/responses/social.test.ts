import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { ReactionMetric } from '#models/social/feed.ts';
import { LeaderboardMember } from '#models/social/leaderboard.ts';
import { User } from '#models/social/member.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { receive } from './testing.ts';

const user = (userId: string, following = false) =>
  User.make({ userId, username: userId, following });
const ranked = (userId: string, isFollowing = false) =>
  LeaderboardMember.make({
    userId,
    username: userId,
    rank: 1,
    score: 9,
    leaderboardId: 'volume',
    isFollowing,
  });

test('everybody sees at once whom the member follows', () => {
  const listing = (isFollowed: boolean) => {
    const ranking = new Map([['volume', [ranked('ann', isFollowed), ranked('bob')]]]);
    return {
      facebookFriends: [user('bob'), user('ann', isFollowed)],
      reactionsUserFollowings: new Map([['ann', user('ann', isFollowed)]]),
      topLeaderboardMembers: ranking,
      miniLeaderboards: new Map([['me', ranking]]),
    };
  };
  const secureStorage = SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) });
  const known = newAppState({ secureStorage, ...listing(false) });
  const followed = receive(
    known,
    endpoints.followings,
    {},
    {
      method: 'post',
      params: { userId: 'me' },
      body: { followingId: 'ann' },
    },
  );
  expect(followed).toMatchObject(listing(true));
  const unfollowed = receive(
    followed,
    endpoints.following,
    {},
    {
      method: 'delete',
      params: { userId: 'me', followingId: 'ann' },
    },
  );
  expect(unfollowed).toMatchObject(listing(false));
});

test('a reaction counts from the moment it is given, and never below nothing', () => {
  const params = { userId: 'ann', activityId: 'run' };
  const counts = { muscleCount: 0, clapCount: 0, heartCount: 0, fireCount: 0, exclamationCount: 0 };
  const none = ReactionMetric.make({ activityId: 'run', ...counts });
  const react = { method: 'post', params, body: { reactionType: 'Heart' } } as const;

  const given = receive(newAppState(), endpoints.reactions, {}, react);
  const metric = given.reactionMetrics?.get('run');
  expect(metric).toEqual({ ...none, heartCount: 1, userReaction: 'heart' });

  const behind = newAppState({
    reactionMetrics: new Map([['run', { ...metric!, heartCount: 0 }]]),
  });
  const taken = receive(behind, endpoints.reactions, {}, { method: 'delete', params });
  expect(taken.reactionMetrics?.get('run')).toEqual(none);
});
