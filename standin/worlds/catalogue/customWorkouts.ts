import type { Level, TargetArea } from '#models/catalogue/traits.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { composeSets } from './sets.ts';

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
    sets: composeSets({ workoutId: id, targetArea, minutes, mobileFriendly: false }),
    ...more,
  });
}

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
