import { Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { medianTime, report } from './report.ts';
import { manyWorkouts } from './workouts.ts';

const workouts = list(Workout);
const json = formatJson(workouts.write(manyWorkouts(1_000)));
report({
  parse: medianTime(() => JSON.parse(json)),
  read: medianTime(() => workouts.read(parseJson(json))),
});
