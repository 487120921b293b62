/*
 * Saves a variation either for one planned workout or for the whole program, and returns the
 * matching text.
 */
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { saveForm } from './formRequests.ts';
import { adjustPlan } from './schedule/planWorkout.ts';

/** Saves the variation of a program's workout, and returns the success message. */
export async function saveVariation(
  userId: string,
  { workoutSignupId }: ContentTile,
  { id, programId, adjustmentItemIds = [] }: ProgramWorkout,
): Promise<string> {
  const { failedToUpdate, schedulingWorkoutSuccessful, workoutDurationUpdated } = programsTexts;
  // A tile with a sign-up id stands for a planned workout, so only that plan is adjusted.
  // Otherwise the adjustments are saved for the program, as an empty list if there are none.
  if (workoutSignupId !== undefined) {
    await adjustPlan(workoutSignupId, id);
    return schedulingWorkoutSuccessful;
  }
  await saveForm(userId, programId, adjustmentItemIds).catch(withErrorMessage(failedToUpdate));
  return workoutDurationUpdated;
}
