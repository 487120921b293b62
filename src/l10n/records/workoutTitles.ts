import { isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutActivityCard, WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { capitalizeWords } from '../capitalizeWords.ts';
import { commonTexts } from '../common.ts';

// Titles of completed workouts, from their history or their card in the feed.

/** Converts "traditionalStrengthTraining" to "Traditional Strength Training". */
const externalTitle = ({ externalWorkoutType = '' }: WorkoutHistory | WorkoutActivityCard) =>
  capitalizeWords(externalWorkoutType.replace(/(?<=[a-z])(?=[A-Z])/g, ' '));

export function workoutHistoryDisplayTitle(history: WorkoutHistory): string {
  const { programName, programWeek = 0, programDay = 0, name, activityType } = history;
  if (programName !== undefined && programWeek > 0 && programDay > 0) return programName;
  if (name !== undefined) return name;
  if (activityType === 'external') return externalTitle(history);
  return isFreeLift(history) ? commonTexts.freeLift : 'Draft Workout';
}

export function activityCardDisplayTitle(card: WorkoutActivityCard): string | undefined {
  if (card.activityType === 'external') return externalTitle(card);
  if (isFreeLift(card)) return commonTexts.freeLift;
  return card.programName || card.workoutTitle; // the program name can be empty
}
