import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';

/** From now on the program that the member follows comes in this form. */
async function saveVariationAsAdjustmentSettings(userId: string, variation: ProgramWorkout) {
  const { programId, adjustmentItemIds: body = [] } = variation;
  const answer = await apiPut(endpoints.adjustmentSettings, { params: { userId }, body });
  void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId } });
  succeeded(answer);
}

/** This one planned workout will be done in another form. */
const rescheduleSignupToVariation = (
  userId: string,
  workoutSignupId: string,
  { id: programWorkoutId }: ProgramWorkout,
) =>
  apiPost(endpoints.programWorkoutReschedule, {
    params: { userId, workoutSignupId },
    body: { programWorkoutId },
  }).then(succeeded);

/** Stores in which form the member wants a program's workout, if that can be chosen. Gives what to tell them. */
export async function saveVariation(
  userId: string,
  { workoutSignupId, programWorkoutsData }: ContentTile,
  variation: ProgramWorkout,
): Promise<string | undefined> {
  const texts = programsTexts;
  if (workoutSignupId !== undefined) {
    await rescheduleSignupToVariation(userId, workoutSignupId, variation).catch(
      refuseWith(texts.schedulingWorkoutFailed),
    );
    return texts.schedulingWorkoutSuccessful;
  }
  if (programWorkoutsData?.programEnrollmentId === undefined) return undefined;
  await saveVariationAsAdjustmentSettings(userId, variation).catch(
    refuseWith(texts.failedToUpdate),
  );
  return texts.workoutDurationUpdated;
}
