import { freeLiftWorkoutId } from '../catalogue/specialWorkouts.ts';
import type { WorkoutActivityCard, WorkoutHistory } from './workoutHistory.ts';

// Properties of a completed workout, from its history or its card in the feed.

type Done = WorkoutHistory | WorkoutActivityCard;

export const isFreeLift = ({ workoutId }: Done): boolean => workoutId === freeLiftWorkoutId;

export const isEncore = ({ liveType }: Done): boolean => liveType === 'encore';

export const isLiveClass = ({ studioLiveId, liveType }: Done): boolean =>
  studioLiveId !== undefined || liveType === 'live' || liveType === 'encore';

export const isProgramWorkout = ({
  isInProgram,
  programDay = 0,
  programWeek = 0,
}: WorkoutHistory): boolean => isInProgram && programDay > 0 && programWeek > 0;

/**
 * Returns the number of the workout in its program, from 1. Undefined if it is unknown or the
 * workout isn't in a program.
 */
export function computeProgramWorkoutOrdinal(history: WorkoutHistory): number | undefined {
  if (!isProgramWorkout(history)) return undefined;
  const { workoutNumber, programWorkoutsPerWeek, programWeek = 1, programDay = 1 } = history;
  if (workoutNumber !== undefined || programWorkoutsPerWeek === undefined) return workoutNumber;
  return (programWeek - 1) * programWorkoutsPerWeek + programDay;
}
