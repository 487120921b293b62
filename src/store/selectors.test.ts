/*
 * Checks two selectors against hand-built states. The table cases for recent achievements cover
 * skipping, stopping and the limit on workouts, and the last test covers memoization by identity.
 * The expected day comes from `utcTimestamp` in the time zone of the test run, not from the clock
 * time where the workout took place.
 */
import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { newAppState } from './newAppState.ts';
import { selectIncompleteIntroInfoVidTiles, selectRecentAchievementsSince } from './selectors.ts';

const secureStorage = SecureStorage.make({ userInfo: UserInfo.make({ id: 'me' }) });

// The time of a workout in Tokyo on March 6. In New York, it was still March 5.
const utcTimestamp = parseDateTime('2024-03-06T02:00:00Z');
/**
 * The two timestamps fall on different days, so a selector that took the day from `localTimestamp`
 * would give March 6 and fail the first case.
 */
const historyOf = (id: string) =>
  ({ id, utcTimestamp, localTimestamp: '2024-03-06T11:00:00Z' }) as WorkoutHistory;
const earnedIn = (workoutActivityId: string) =>
  UserAchievement.make({ achievementId: `of ${workoutActivityId}`, name: '', workoutActivityId });

// In the first case, `a` has no achievements and is skipped, so `b` decides. In the second,
// everything from `a` is viewed, which ends the search before the unseen one of `b`. In the third,
// `f` is sixth, and only the first five workouts are searched.
test.each([
  { histories: ['a', 'b'], earned: ['b'], viewed: [], since: '2024-03-05' },
  { histories: ['a', 'b'], earned: ['a', 'b'], viewed: ['of a'], since: undefined },
  { histories: ['a', 'b', 'c', 'd', 'e', 'f'], earned: ['f'], viewed: [], since: undefined },
])(
  'selectRecentAchievementsSince returns the day of the latest unseen achievements: %o',
  (given) => {
    const state = newAppState({
      secureStorage,
      workoutHistories: given.histories.map(historyOf),
      userAchievements: new Map([['me', given.earned.map(earnedIn)]]),
      viewedAchievementIds: new Set(given.viewed),
    });
    expect(selectRecentAchievementsSince(state)).toBe(given.since && parseDateTime(given.since));
  },
);

test('a memoized selector returns the same result for the same inputs', () => {
  const tiles = [{ completed: true }, { completed: false }] as InfoVidTile[];
  const state = newAppState({ wexal101InfoVidTiles: tiles });
  const incomplete = selectIncompleteIntroInfoVidTiles(state);
  expect(incomplete).toEqual([tiles[1]]);
  // The spread creates a new state with the same `tiles` array. `toBe` compares identity, so
  // running the filter again would fail here, even with equal contents.
  expect(selectIncompleteIntroInfoVidTiles({ ...state, chatSessionId: 'new' })).toBe(incomplete);
});
