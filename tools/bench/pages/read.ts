import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { manyHistories } from './histories.ts';
import { medianTime, report } from './report.ts';
import { manyWorkouts } from './workouts.ts';

function measure<T>(kind: Kind<readonly T[]>, records: readonly T[]): void {
  const json = formatJson(kind.write(records));
  const parseTime = medianTime(() => JSON.parse(json));
  report({ time: medianTime(() => kind.read(parseJson(json))) / parseTime });
}

// One kind a page: the engine would be slower with the second.
if (location.hash === '#histories') measure(list(WorkoutHistory), manyHistories(1_000));
else measure(list(Workout), manyWorkouts(1_000));
