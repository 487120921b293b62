import { freeLiftWorkoutId } from '../catalogue/specialWorkouts.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { WorkoutActivityCard, WorkoutHistory } from './workoutHistory.ts';

// What screens say of a workout that was done, by its history or by its card in the feed.

type Done = WorkoutHistory | WorkoutActivityCard;

export const isFreeLift = ({ workoutId }: Done): boolean => workoutId === freeLiftWorkoutId;

export const isEncore = ({ liveType }: Done): boolean => liveType === 'encore';

export const isLiveClass = ({ studioLiveId, liveType }: Done): boolean =>
  studioLiveId !== undefined || liveType === 'live' || liveType === 'encore';

/** "traditionalStrengthTraining" becomes "Traditional Strength Training". */
const externalTitle = ({ externalWorkoutType = '' }: Done): string =>
  capitalizeWords(externalWorkoutType.replace(/(?<=[a-z])(?=[A-Z])/g, ' '));

const hasProgramDay = ({ programDay = 0, programWeek = 0 }: WorkoutHistory): boolean =>
  programDay > 0 && programWeek > 0;

export function historyTitle(history: WorkoutHistory): string {
  const { programName, name, activityType } = history;
  if (programName !== undefined && hasProgramDay(history)) return programName;
  if (name !== undefined) return name;
  if (activityType === 'external') return externalTitle(history);
  return isFreeLift(history) ? commonTexts.freeLift : 'Draft Workout';
}

export function cardTitle(card: WorkoutActivityCard): string | undefined {
  if (card.activityType === 'external') return externalTitle(card);
  if (isFreeLift(card)) return commonTexts.freeLift;
  return card.programName || card.workoutTitle; // an empty program name is none
}

export const isProgramWorkout = (history: WorkoutHistory): boolean =>
  history.isInProgram && hasProgramDay(history);

/** The workout's number within its program, from 1. */
export function computeProgramWorkoutOrdinal(history: WorkoutHistory): number | undefined {
  if (!isProgramWorkout(history)) return undefined;
  const { workoutNumber, programWorkoutsPerWeek, programWeek = 1, programDay = 1 } = history;
  if (workoutNumber !== undefined || programWorkoutsPerWeek === undefined) return workoutNumber;
  return (programWeek - 1) * programWorkoutsPerWeek + programDay;
}
