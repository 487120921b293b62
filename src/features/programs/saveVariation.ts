import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';

/** From now on the program that the member follows comes in this form. */
async function saveVariationAsAdjustmentSettings(userId: string, variation: ProgramWorkout) {
  const body = variation.adjustmentItemIds ?? [];
  const answer = await apiPut(endpoints.adjustmentSettings, { params: { userId }, body });
  void apiRequest(endpoints.programAdjustmentPresets, {
    params: { programId: variation.programId },
  });
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId } });
  const isSaved = isSuccess(answer);
  const message = isSaved ? programsTexts.workoutDurationUpdated : programsTexts.failedToUpdate;
  return { isSaved, message };
}

/** This one planned workout will be done in another form. */
async function rescheduleSignupToVariation(
  userId: string,
  workoutSignupId: string,
  variation: ProgramWorkout,
) {
  const answer = await apiPost(endpoints.programWorkoutReschedule, {
    params: { userId, workoutSignupId },
    body: { programWorkoutId: variation.id },
  });
  const isSaved = isSuccess(answer);
  const { schedulingWorkoutSuccessful, schedulingWorkoutFailed } = programsTexts;
  return { isSaved, message: isSaved ? schedulingWorkoutSuccessful : schedulingWorkoutFailed };
}

interface Outcome {
  readonly isSaved: boolean;
  /** What to tell the member. */
  readonly message: string;
}

/** Stores in which form the member wants a program's workout, if that can be chosen. */
export async function saveVariation(
  userId: string,
  tile: ContentTile,
  variation: ProgramWorkout,
): Promise<Outcome | undefined> {
  if (tile.workoutSignupId !== undefined)
    return rescheduleSignupToVariation(userId, tile.workoutSignupId, variation);
  if (tile.programWorkoutsData?.programEnrollmentId !== undefined)
    return saveVariationAsAdjustmentSettings(userId, variation);
  return undefined;
}
