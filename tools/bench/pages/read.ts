import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { Workout } from '#models/catalogue/workout.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { manyHistories } from './histories.ts';
import { medianTime, report } from './report.ts';
import { manyWorkouts } from './workouts.ts';

const timeOf = <T>(kind: Codec<readonly T[]>, json: string) =>
  medianTime(() => kind.read(parseJson(json)));

function measureWorkouts(): void {
  const workouts = list(Workout);
  const json = formatJson(workouts.write(manyWorkouts(1_000)));
  const parseTime = medianTime(() => JSON.parse(json)); // must run first: the order changes how the engine optimizes
  report({ ratio: timeOf(workouts, json) / parseTime });
}

function measureHistories(): void {
  const histories = list(WorkoutHistory);
  report({ time: timeOf(histories, formatJson(histories.write(manyHistories(50)))) });
}

// Measure one type per page: the engine is slower for the second one.
if (location.hash === '#histories') measureHistories();
else measureWorkouts();
