import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { freeLifts } from '../catalogue/customWorkouts.ts';
import type { Random } from '../random.ts';

export interface Past {
  readonly userId: string;
  /** Days before today: from the first up to, and including, the last. */
  readonly from: number;
  readonly to: number;
  readonly perWeek: number;
  readonly strength: number;
  /** Whether the member had never trained before. */
  readonly isNew?: boolean;
  /** What the member has built, and does now and then. */
  readonly own?: readonly Workout[];
  /** Members with the same rhythm did the same workouts on the same days. */
  readonly rhythm?: string;
}

/** What was done on a day, and what its history says beside what was lifted. */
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

/** Nobody waits long for any kind. */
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

/** What a member does next, who has done so many workouts. */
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
