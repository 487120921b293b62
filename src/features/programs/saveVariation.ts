import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { ProgramWorkout } from '#models/catalogue/program.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { adjustPlan } from './schedule/planWorkout.ts';

/** From now on the program that the member follows comes in this form. */
async function saveVariationAsAdjustmentSettings(userId: string, variation: ProgramWorkout) {
  const { programId, adjustmentItemIds: body = [] } = variation;
  const params = { userId };
  const answer = await apiPut(endpoints.adjustmentSettings, { params, body });
  void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  void apiRequest(endpoints.programEnrollmentCurrent, { params });
  void apiRequest(endpoints.todayTile, { params });
  succeeded(answer);
}

/** Stores in which form the member wants a program's workout. Gives what to tell them. */
export async function saveVariation(
  userId: string,
  { workoutSignupId }: ContentTile,
  variation: ProgramWorkout,
): Promise<string> {
  const texts = programsTexts;
  if (workoutSignupId !== undefined) {
    await adjustPlan(workoutSignupId, variation.id).catch(
      refuseWith(texts.schedulingWorkoutFailed),
    );
    return texts.schedulingWorkoutSuccessful;
  }
  await saveVariationAsAdjustmentSettings(userId, variation).catch(
    refuseWith(texts.failedToUpdate),
  );
  return texts.workoutDurationUpdated;
}
