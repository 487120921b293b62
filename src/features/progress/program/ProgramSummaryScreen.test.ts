/*
 * Tests the program summary in two ways. The first two tests drive the rendered screen against a
 * test server, through leaving the program and deleting a workout. The others call the volume
 * functions directly with small made-up enrollments.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import { appStore } from '#store/appStore.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { loadStrengthScores } from '../progressRequests.ts';
import { programBars, programVolume, slotSeries } from './programVolume.ts';

const summary = {
  programId: 'three-strong-weeks',
  subscriptionId: 'enrollment-three-strong-weeks',
  userId: 'active-member',
};

test('ProgramSummaryScreen shows the total volume, and closes when the member leaves the program', async () => {
  const app = await renderScreen('programSummary', summary, { as: 'active-member' });
  // The expected total is added up from the single sets in the server's data, independently of the
  // workout totals that the screen adds up.
  const sets = app.server.db.members
    .get('active-member')!
    .history.filter((one) => one.programEnrollmentId === summary.subscriptionId)
    .flatMap(({ movementSets = [] }) => movementSets.flatMap((one) => one.sets ?? []));
  const volume = sets.reduce((sum, set) => sum + (set.totalVolume ?? 0), 0);
  await app.see(`${formatWholeNumber(volume)} lbs`);

  const leave = async () => {
    await app.tap('Utility Menu');
    await app.tap('Leave Program');
    await app.see('Are you sure?');
    await app.tap('Leave Program');
  };
  // Makes the first attempt to leave fail, so that the test sees the error and an unchanged page
  // before the second attempt succeeds.
  app.server.fail(endpoints.programSubscriptionCurrent, 500, 1, 'delete');
  await leave();
  await app.see('Could not leave program. Please try again.');
  await app.tap('OK');
  await app.seePage('programSummary');
  await leave();
  await app.seePage('notFound');
});

test('ProgramSummaryScreen updates the workouts and scores when a workout is deleted', async () => {
  const app = await renderScreen('programSummary', summary, { as: 'active-member' });
  // The scores are loaded first, so that there is a value to compare with after the deletion.
  await loadStrengthScores('active-member');
  const gain = () => appStore.getState().strengthScoreActivityAllTimeDifference;
  const before = gain();
  await app.tap('Workouts');
  await app.tap('Workout 6');
  await app.seePage('workoutSummary');
  await app.tap('Utility Menu');
  await app.tap('Delete Workout');
  await app.tap('Delete');
  await app.seePage('programSummary');
  // The same row now leads to the workout's details instead of its summary, because the workout no
  // longer counts as completed.
  await app.tap('Workout 6');
  await app.seePage('detailsWorkouts');
  await expect.poll(gain).not.toBe(before);
});

/**
 * A volume of 0 or undefined makes a workout not completed. The total of 99 differs from the sums
 * used below, which reveals whether a result was added up or taken from the server.
 */
const enrollment = (workoutsPerWeek: number, volumes: readonly (number | undefined)[]) =>
  ({
    status: 'started',
    totalVolume: 99,
    workoutsPerWeek,
    workoutSummaries: volumes.map((totalVolume) => ({ totalVolume, completed: !!totalVolume })),
  }) as unknown as ProgramEnrollment;

test('programVolume treats missing volumes as 0, and programBars is empty without workouts per week', () => {
  const running = enrollment(2, [10, undefined, 30]);
  expect(programVolume(running)).toBe(40);
  expect(programVolume({ ...running, status: 'completed' })).toBe(99);
  expect(programBars(running).map(({ week, slot, done }) => [week, slot, done])).toEqual([
    [1, 1, 1],
    [1, 2, 1],
    [2, 1, 2],
  ]);
  expect(programBars(enrollment(0, [10]))).toEqual([]);
});

test.each([
  ['each workout of the week', 2, [[20], [], [10, 30]]],
  ['a single week', 1, [[0, 0, 10, 20, 0, 30]]],
])('slotSeries compares %s, also if the first one was skipped', (_what, weeks, volumes) => {
  // With three workouts per week, the volumes 0, 0, 10 are week 1 and 20, 0, 30 are week 2. The
  // first slot keeps 20, the second nothing, and the third 10 and 30.
  const started = { ...enrollment(3, [0, 0, 10, 20, 0, 30]), weeks };
  const series = [...slotSeries(started).values()];
  expect(series.map((bars) => bars.map(({ volume }) => volume))).toEqual(volumes);
});
