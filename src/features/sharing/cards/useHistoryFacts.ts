/*
 * Collects the trainer, target area, level and workout number, and leaves the joining to
 * `workoutFactsLine`.
 */
import { coachLine } from '#features/content/coachLine.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import { computeProgramWorkoutOrdinal, isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';

/** Returns the known facts about a workout: "Mara Velden • Full • Intermediate • Workout 6". */
export function useHistoryFacts(workout: WorkoutHistory): string {
  // Read before the early return below, because React needs the same hooks in each render.
  const coaches = useFromStore((state) => state.coaches);
  const { targetArea, level, coachName, activityType, source = '' } = workout;
  // Free lifts skip the program facts: an external one shows its source, another one nothing.
  if (isFreeLift(workout)) return activityType === 'external' ? capitalizeWords(source) : '';
  const leading = coachLine(coachName, coaches?.values());
  const workoutNumber = computeProgramWorkoutOrdinal(workout);
  return workoutFactsLine({ leading, targetArea, level, workoutNumber });
}
