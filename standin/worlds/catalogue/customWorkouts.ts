/*
 * Builds complete workouts around a title, a length and a target area. The general composer fills
 * in a published workout and lets composeSets pick its sets. The daily lift and the free lifts go
 * through it and change a few fields with its second argument. Free lifts are then cut down to
 * movements on the trainer and lose their prescriptions, and the list of them is kept until the
 * day changes.
 */
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import type { Level, TargetArea } from '#models/catalogue/traits.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { onceADay } from '../days.ts';
import { MOVEMENT_WITH_HANDLES, movements } from './movements.ts';
import { composeSets } from './sets.ts';

const onTrainer = new Set(movements.filter(({ onMachine }) => onMachine).map(({ id }) => id));

interface About {
  readonly id: string;
  readonly title: string;
  readonly userId: string;
  readonly minutes: number;
  readonly targetArea: TargetArea;
  readonly level?: Level | undefined;
}

/** A workout that a member has built, or that the cloud has put together for one. */
export function composeCustomWorkout(
  { id, title, userId, minutes, targetArea, level = 'custom' }: About,
  more: Partial<Workout> = {},
): Workout {
  // `more` is spread last, so it wins even where it holds undefined. The sets and assetId still
  // follow the id from the first argument.
  return Workout.make({
    id,
    title,
    userId,
    level,
    targetArea,
    type: 'custom',
    createdSource: 'workoutBuilder',
    publishState: 'published',
    publishedAt: now(),
    duration: minutes * 60,
    assetId: `workout-${id}`,
    mobileFriendly: false,
    trainingTypeIds: [],
    goalIds: [],
    sets: composeSets({ workoutId: id, title, targetArea, minutes, mobileFriendly: false }),
    ...more,
  });
}

/**
 * The id holds no date, so composeSets starts from the same text for a user every day. Twenty
 * minutes become a duration of 1200 and two blocks.
 */
export const composeDailyLift = (userId: string): Workout =>
  composeCustomWorkout(
    {
      id: `daily-lift-${userId}`,
      title: 'Today’s Razar Ozav',
      userId,
      minutes: 20,
      targetArea: 'full',
    },
    { type: 'dailyLift', createdSource: 'dailyLift' },
  );

/**
 * The id passed in steers which sets are picked and stays in assetId and in each set's workoutId,
 * while the workout itself ends up with freeLiftWorkoutId.
 */
function composeFreeLift(id: string): Workout {
  const about = { id, title: '', userId: '', minutes: 20, targetArea: 'full' } as const;
  const workout = composeCustomWorkout(about, { title: undefined, createdSource: 'freeLift' });
  const sets = workout.sets!.filter(({ movementId }) => onTrainer.has(movementId!));
  // Every set with the first movement is switched to the one with handles, so its rounds stay
  // together. If no set is left, the callback never runs and `sets[0]!` is not read.
  return {
    ...workout,
    id: freeLiftWorkoutId,
    sets: sets.map((set) => ({
      ...set,
      movementId: set.movementId === sets[0]!.movementId ? MOVEMENT_WITH_HANDLES : set.movementId,
      prescribedReps: undefined,
      prescribedDuration: undefined,
    })),
  };
}

/** Exercise without a plan: nobody has said how often, and one movement has no name. */
export const freeLifts = onceADay(() => ['one', 'two', 'three', 'four'].map(composeFreeLift));
