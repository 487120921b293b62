/*
 * Tests the summaries of the baseline workout and the first workout, and the calculation of the
 * starting weights. The screen tests look up a workout of one beginner in the sample data, open
 * its page as that member, and make single endpoints fail to see what remains visible. The last
 * test calls startingWeights directly with small handmade records.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type { Calibration } from '#models/progress/movementStatistics.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { startingWeights } from './startingWeights.ts';

const userId = 'beginner-member';
/**
 * The ids found here must also exist in the data of the server that renderScreen uses, because the
 * screens request these workouts from it.
 */
const { history } = createSampleDatabase().members.get(userId)!;
const baseline = history.find(({ workoutId }) => baselineWorkoutIds.includes(workoutId))!;
const first = history.find(({ workoutId }) => firstWorkoutIds.includes(workoutId))!;

test('BaselineSummaryScreen shows the starting weights, even if they must be calculated again', async () => {
  const { id: workoutHistoryId, workoutId } = baseline;
  const app = await renderScreen(
    'baselineSummary',
    { workoutHistoryId, workoutId, userId },
    { as: userId, prepare: (server) => server.fail(endpoints.workoutCalibrationResult, 404) },
  );
  await app.see(/You have set your starting weights/);
  await app.see(/^Your weight suggestions/);
  await app.see('YOUR STRENGTH SCORE');
});

// Infinity keeps the endpoint failing however often it is requested, so the reset has to come
// before the tap on the retry button. The heading must be visible despite the failure.
test('BaselineSummaryScreen offers a retry if the names of the movements fail to load', async () => {
  const { id: workoutHistoryId, workoutId } = baseline;
  const app = await renderScreen(
    'baselineSummary',
    { workoutHistoryId, workoutId, userId },
    { as: userId, prepare: (server) => server.fail(endpoints.movements, 500, Infinity) },
  );
  await app.see(/^Your weight suggestions/);
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('10 reps');
});

test('FirstWorkoutSummaryScreen numbers the sets across all movements', async () => {
  const values = { workoutHistoryId: first.id, userId };
  const app = await renderScreen('firstWorkoutSummary', values, { as: userId });
  // Because the numbering doesn't restart for each movement, the last row carries the total count.
  // With movements of 3 and 2 sets, it would be "Set 5".
  const count = first.movementSets!.reduce((sum, { sets = [] }) => sum + sets.length, 0);
  await app.see(/You completed your/);
  const { repCount, repGoal } = first.movementSets!.at(-1)!.sets!.at(-1)!;
  const row = (await app.see(`Set ${count}`)).closest('li');
  expect(row).toHaveTextContent(`${repCount}/${repGoal}Reps`);
});

// A 404 means that there is no score, so the screen shows a message instead of the retry that the
// 500 in the next test leads to.
test('FirstWorkoutSummaryScreen shows a message if there is no strength score', async () => {
  const values = { workoutHistoryId: first.id, userId };
  const app = await renderScreen('firstWorkoutSummary', values, {
    as: userId,
    prepare: (server) => server.fail(endpoints.workoutActivityStrengthScore, 404, Infinity),
  });
  await app.see(/^Sorry, no results available/);
  await app.see(/^Welcome, /);
});

test('FirstWorkoutSummaryScreen offers a retry if the strength score fails to load', async () => {
  const values = { workoutHistoryId: first.id, userId };
  const app = await renderScreen('firstWorkoutSummary', values, {
    as: userId,
    prepare: (server) => server.fail(endpoints.workoutActivityStrengthScore, 500, Infinity),
  });
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see(/You completed your/);
});

test('startingWeights doubles the weight for a bar, and leaves out incomplete data', () => {
  const movements = new Map([
    ['row', { shortName: 'Row', onMachineInfo: { accessory: 'bar' } }],
    ['fly', { shortName: 'Fly' }],
  ]) as unknown as ReadonlyMap<string, Movement>;
  const calibrations = [
    { movementId: 'row', targetBaseWeight: 22.4, targetRepCount: 10 },
    { movementId: 'fly' },
    { movementId: 'gone', targetBaseWeight: 9 },
  ] as unknown as readonly Calibration[];
  // The row's 22.4 is doubled to 44.8 and then rounded to 45; rounding first would give 44. The
  // fly has no target weight, and the last calibration has no movement in the map to take a name
  // from, so neither yields a row.
  expect(startingWeights(calibrations, movements)).toEqual([{ name: 'Row', reps: 10, pounds: 45 }]);
});
