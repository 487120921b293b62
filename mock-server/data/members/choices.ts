import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { freeLifts } from '../catalogue/customWorkouts.ts';
import type { Random } from '../random.ts';

export interface Past {
  readonly userId: string;
  /** The period in days before today. Includes both `from` and `to`. */
  readonly from: number;
  readonly to: number;
  readonly perWeek: number;
  readonly strength: number;
  /** True if the member had never trained before. */
  readonly isNew?: boolean;
  /** Custom workouts, which the member does occasionally. */
  readonly own?: readonly Workout[];
  /**
   * Seed for the random choices. Members with the same seed did the same workouts on the same days.
   */
  readonly rhythm?: string;
}

/** A workout, and additional fields for its history entry. */
interface Choice {
  readonly workout: Workout;
  readonly about?: Partial<WorkoutHistory>;
}

function joinClass(workout: Workout, begin: DateTime, liveType: 'live' | 'encore'): Choice {
  const id = `past-live-${workout.id}`;
  return {
    workout,
    about: { studioLiveId: id, liveSessionId: id, liveType, liveScheduledAt: begin },
  };
}

/** The types of workouts, which the member does in this order. */
const turns = [
  'coached',
  'own',
  'coached',
  'live',
  'coached',
  'free',
  'coached',
  'own',
  'encore',
  'coached',
] as const;
const firstEver = [...firstWorkoutIds, baselineWorkoutIds[0]!];

/** Returns a function that chooses the next workout, based on the number of completed ones. */
export function choices({ own, isNew }: Past, catalogue: Catalogue, random: Random) {
  const coached = catalogue.workouts.filter(
    ({ programId, tags }) => programId === undefined && tags?.length === 0,
  );
  const classes = coached.filter(({ targetArea }) => targetArea !== 'activeRecovery');
  return (count: number, begin: DateTime): Choice => {
    const first = isNew ? catalogue.workout(firstEver[count] ?? '') : undefined;
    if (first) return { workout: first };
    const turn = turns[count % turns.length]!;
    switch (turn) {
      case 'live':
      case 'encore':
        return joinClass(random.pick(classes), begin, turn);
      case 'free':
        return { workout: random.pick(freeLifts()) };
      case 'own':
        return { workout: random.pick(own ?? coached) };
      case 'coached':
        return { workout: random.pick(coached) };
    }
  };
}
