/*
 * Checks that a range of dates becomes one entry per day, that moves are laid over the stored
 * days, and that a workout is recognized as already present on a day. The tests build small tiles
 * and schedules in memory and mostly compare the workout ids of each day, joined in their order,
 * so that position counts as well as day.
 */
import { expect, test } from 'vitest';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import type { Move } from './scheduleDays.ts';
import { isAlreadyOn, scheduleDays } from './scheduleDays.ts';

/**
 * The sign-up id is needed because `isSameTile` never matches tiles without one, so a move would
 * not find its workout.
 */
const plan = (workoutId: string) =>
  ContentTile.make({ type: 'workout', workoutId, workoutSignupId: `${workoutId}-plan` });

// October and November have 31 + 30 = 61 days, as have March and April. Steps of 24 hours could
// repeat or skip a day where the clocks change.
test.each([
  ['2026-10-01', '2026-11-30', 61],
  ['2026-03-01', '2026-04-30', 61],
])(
  'scheduleDays lists every day from %s to %s once, despite the change of daylight saving time',
  (from, to, count) => {
    const days = scheduleDays([], { from, to }).map(({ day }) => day);
    // A repeated day would make the set smaller than the list, so both sizes must equal the count.
    expect(new Set(days).size).toBe(count);
    expect(days).toHaveLength(count);
    expect(days.at(-1)).toBe(to);
  },
);

test('scheduleDays keeps the other moves when one is removed', () => {
  const [legs, arms] = [plan('legs'), plan('arms')];
  const known = [DailySchedule.make({ dateString: '2026-05-01', tiles: [legs, arms] })];
  const to = (day: string, tile: ContentTile): Move => ({
    tile,
    from: '2026-05-01',
    to: day,
    index: 0,
  });
  const workoutsAfter = (...moves: readonly Move[]) =>
    scheduleDays(known, { from: '2026-05-01', to: '2026-05-03' }, moves).map(({ tiles }) =>
      tiles.map(({ workoutId }) => workoutId).join(),
    );
  const [first, second] = [to('2026-05-02', legs), to('2026-05-03', arms)];
  // Neither move is settled, so each workout appears on its new day although `known` still has
  // both on the first.
  expect(workoutsAfter(first, second)).toEqual(['', 'legs', 'arms']);
  // Without its move, legs is back on the first day, because the days are derived anew from
  // `known` on each call.
  expect(workoutsAfter(second)).toEqual(['legs', '', 'arms']);
});

test.each([
  ['at the position where it was dropped', '2026-05-02', ['', 'arms,legs']],
  ['on the day that the server returns', '2026-05-01', ['arms', 'legs']],
])('scheduleDays shows a workout whose move has ended %s', (_what, returned, expected) => {
  const [legs, arms] = [plan('legs'), plan('arms')];
  // Legs is on the second day in both cases, and only the day of arms varies. The `false` entries
  // are filtered out below.
  const tilesOn = (day: string) => [day === '2026-05-02' && legs, day === returned && arms];
  const known = ['2026-05-01', '2026-05-02'].map((dateString) =>
    DailySchedule.make({ dateString, tiles: tilesOn(dateString).filter((tile) => tile !== false) }),
  );
  // Index 0 puts arms before legs, although the stored order is legs, arms. If arms is still
  // stored on the first day, the settled move is skipped on both days.
  const move = { tile: arms, from: '2026-05-01', to: '2026-05-02', index: 0, isSettled: true };
  const days = scheduleDays(known, { from: '2026-05-01', to: '2026-05-02' }, [move]);
  expect(days.map(({ tiles }) => tiles.map(({ workoutId }) => workoutId).join())).toEqual(expected);
});

/**
 * The workout id is the same for all of these, so only the program and the number can tell them
 * apart.
 */
const inProgram = (programId: string, workoutNumber: number) =>
  ContentTile.make({
    type: 'programWorkout',
    workoutId: 'legs',
    programWorkoutsData: ProgramWorkoutsData.make({ programId, workoutNumber }),
  });

// In the last case the workout ids match, but the tile already there has no program data, so it
// doesn't count as the program's workout.
test.each([
  [plan('legs'), plan('legs'), true],
  [plan('legs'), plan('arms'), false],
  [inProgram('strong', 1), inProgram('strong', 1), true],
  [inProgram('strong', 1), inProgram('strong', 2), false],
  [plan('legs'), inProgram('strong', 1), false],
])('isAlreadyOn recognizes the same workout (%#)', (there, moved, isThere) => {
  expect(isAlreadyOn({ day: '2026-05-01', tiles: [there] }, moved)).toBe(isThere);
});
