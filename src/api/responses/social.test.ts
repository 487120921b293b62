/*
 * Checks the followed members and the reaction counts after a series of responses. The requests
 * matter as much as the answers here: several bodies are empty, and the change follows from the
 * method, the path and the request body.
 */
import { expect, test } from 'vitest';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Json } from '#models/kernel/json.ts';
import { ReactionMetric } from '#models/social/feed.ts';
import { User } from '#models/social/member.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import type { Exchange } from './testing.ts';
import { applyResponse } from './testing.ts';

const user = (userId: string, following: boolean) =>
  User.write(User.make({ userId, username: userId, following }));

test('the followed members are updated by every response with members, and by the member’s own actions', () => {
  const params = { userId: 'me', followingId: 'ann' };
  const found = [user('ann', false), user('bob', true)];
  // Each step starts with the ids expected in `follows` after it. The steps build on each other:
  // the search result adds only bob, since ann isn't followed. She is then added by the post,
  // removed by the delete, added again by the successful get and removed by the block.
  const steps: readonly [string, Endpoint, Json, Exchange][] = [
    ['bob', endpoints.findFriends, found, { query: { searchText: 'b' } }],
    ['bob ann', endpoints.followings, {}, { method: 'post', params, body: { followingId: 'ann' } }],
    ['bob', endpoints.following, {}, { method: 'delete', params }],
    ['bob ann', endpoints.following, {}, { params }],
    ['bob', endpoints.blockUser, {}, { method: 'post', params, body: { blockedUserId: 'ann' } }],
  ];
  let state = newAppState();
  for (const [followed, endpoint, body, exchange] of steps) {
    state = applyResponse(state, endpoint, body, exchange);
    expect([...state.follows].join(' ')).toBe(followed);
  }
});

test('reactions are counted immediately, and never drop below 0', () => {
  const params = { userId: 'ann', activityId: 'run' };
  const counts = { muscleCount: 0, clapCount: 0, heartCount: 0, fireCount: 0, exclamationCount: 0 };
  const none = ReactionMetric.make({ activityId: 'run', ...counts });
  const react = { method: 'post', params, body: { reactionType: 'Heart' } } as const;

  const given = applyResponse(newAppState(), endpoints.reactions, {}, react);
  const metric = given.reactionMetrics?.get('run');
  expect(metric).toEqual({ ...none, heartCount: 1, userReaction: 'heart' });

  // Here the count is 0 although the member's own heart is still recorded. Subtracting it would
  // give -1, but the result must equal `none`, with a count of 0 and no own reaction.
  const behind = newAppState({
    reactionMetrics: new Map([['run', { ...metric!, heartCount: 0 }]]),
  });
  const taken = applyResponse(behind, endpoints.reactions, {}, { method: 'delete', params });
  expect(taken.reactionMetrics?.get('run')).toEqual(none);
});
