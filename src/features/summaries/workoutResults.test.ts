/*
 * Checks the three calculations for a finished workout: which totals it lists, which calories it
 * reports and whether the member can save it. A table row holds just the fields that matter for
 * its case, and a shared helper merges them over a minimal history. The bookmark cases also build
 * a small app state around one catalogue, because that selector reads workouts, flags and the
 * member's id from the state.
 */
import { expect, test } from 'vitest';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { AppState } from '#models/AppState.ts';
import { baselineWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import { burnedCalories, selectIsBookmarkable, totalsOf } from './workoutResults.ts';

/**
 * The case's fields are spread last, so they override the defaults, as workoutId 'gone' does.
 */
const history = (fields: object) =>
  ({ workoutId: 'w', totalDuration: 60, isInProgram: false, ...fields }) as WorkoutHistory;
const done = { movementSets: [{}], totalReps: 9, totalVolume: 100, timeUnderTension: 20 };

// Without sets or results, the duration is listed even for the member's own workout. The plain
// done has no totalWork, which counts as 0 and gives no row.
test.each([
  [{ ...done, totalReps: 0, totalVolume: 0 }, true, ['Duration']],
  [{ ...done, movementSets: [] }, true, ['Duration']],
  [{ ...done, totalWork: 5 }, true, ['Total Volume', 'Total Work']],
  [done, false, ['Total Volume', 'Total duration', 'Time under tension']],
])('totalsOf %o (own: %s) returns %s', (fields, isOwn, labels) => {
  expect(totalsOf(history(fields), isOwn).map(({ label }) => label)).toEqual(labels);
});

const watch = { algorithm: 'appleWatch', caloriesBurned: 90 };
const ours = { algorithm: 'wexal', caloriesBurned: 80 };
// 0.4 calories round to 0, so nothing is returned. With an empty list, the 70 from the heart rate
// is used.
test.each([
  [{ calories: [watch, ours] }, 80],
  [{ calories: [watch] }, 90],
  [{ calories: [{ ...ours, caloriesBurned: 0.4 }] }, undefined],
  [{ calories: [], workoutHeartRate: { caloriesBurned: 70 } }, 70],
  [{}, undefined],
])('burnedCalories of %o returns %s', (fields, burned) => {
  expect(burnedCalories(history(fields))?.caloriesBurned).toBe(burned);
});

const inProgram = { isInProgram: true, programWeek: 1, programDay: 1 };
/**
 * The member is 'me', so 'mine' can be saved although it is archived, while 'withdrawn' can't.
 */
const catalogue = {
  w: {},
  withdrawn: { publishState: 'archived' },
  mine: { userId: 'me', publishState: 'archived' },
  others: { userId: 'somebody' },
  [baselineWorkoutIds[0]!]: { id: baselineWorkoutIds[0]! },
};
// Program week 0 doesn't count as part of a program, so that row needs no flag.
test.each([
  [{}, [], true],
  [{ workoutId: 'gone' }, [], false],
  [{ workoutId: 'withdrawn' }, [], false],
  [{ workoutId: 'mine' }, [], true],
  [{ workoutId: 'others' }, [], false],
  [{ workoutId: baselineWorkoutIds[0] }, [], false],
  [{ workoutType: 'dailyLift' }, [], false],
  [{ liveType: 'live' }, [], false],
  [{ liveType: 'live' }, ['mobile_live_bookmarks'], true],
  [inProgram, [], false],
  [{ ...inProgram, programWeek: 0 }, [], true],
  [inProgram, ['mobile_program_workouts_bookmarks'], true],
])('selectIsBookmarkable for %o with the flags %j is %s', (fields, flags, isIt) => {
  const state = {
    workouts: new Map(Object.entries(catalogue)),
    featureFlagOverrides: new Map(flags.map((flag) => [flag, true])),
    secureStorage: { userInfo: { id: 'me' } },
  } as unknown as AppState;
  expect(selectIsBookmarkable(history(fields))(state)).toBe(isIt);
});
