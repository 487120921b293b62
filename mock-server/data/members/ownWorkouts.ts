/*
 * Composes a fixed set of custom workouts for a given member from a table of rows. Their
 * publication dates are relative to today.
 */
import type { TargetArea } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { composeCustomWorkout } from '../catalogue/customWorkouts.ts';
import { momentAt } from '../days.ts';

type Row = [
  id: string,
  title: string,
  minutes: number,
  area: TargetArea,
  daysAgo: number,
  more?: Partial<Workout>,
];

/**
 * Must be sorted by ascending `daysAgo`, because `ownWorkoutsOf` keeps this order and doesn't
 * sort.
 */
const rows: readonly Row[] = [
  [
    'long-custom-workout',
    'The One That I Do on Fridays When the Children Are at Their Grandparents',
    45,
    'upper',
    4,
  ],
  ['legs', 'Legs', 15, 'lower', 20],
  [
    'from-ada',
    'Ada’s Favorite',
    25,
    'full',
    31,
    { isImported: true, createdSource: 'sharedWorkout' },
  ],
  ['generated', 'Push Workout', 40, 'upper', 45, { createdSource: 'workoutGenerator' }],
  ['garage-special', 'Garage Special', 30, 'full', 90],
];

/** This workout contains a movement that no longer exists. */
const OUTDATED = 'garage-special';

/** Returns the custom workouts of a member, newest first. */
export const ownWorkoutsOf = (userId: string): readonly Workout[] =>
  rows.map(([id, title, minutes, targetArea, daysAgo, more]) => {
    const publishedAt = momentAt(-daysAgo, 20);
    const about = { id, title, userId, minutes, targetArea };
    // Fields of the row come last, so they can override even `publishedAt`.
    const workout = composeCustomWorkout(about, { publishedAt, ...more });
    // Only the first set of the outdated workout gets an unknown movement. The others stay usable,
    // and the composed workout itself isn't modified.
    const [first, ...others] = workout.sets!;
    return id === OUTDATED
      ? { ...workout, sets: [{ ...first!, movementId: 'gone' }, ...others] }
      : workout;
  });
