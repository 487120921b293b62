import { endpoints } from '#api/endpoints.ts';
import { isNotFound, isSuccess, succeeded } from '#api/request/answer.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { ProgramWorkout } from '#models/catalogue/program.ts';
import { list } from '#models/kernel/collections.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';

/** What can be chosen in an adjustable program, and what is. */
export const loadAdjustments = (programId: string) =>
  Promise.all([
    apiRequest(endpoints.programAdjustmentOptions, { params: { programId }, cache: 'renew' }),
    apiRequest(endpoints.programAdjustmentPresets, { params: { programId }, cache: 'renew' }),
  ]);

/** A program with its workouts: in this form, else as the member follows it or as it suits them. */
export const loadForm = (
  programId: string,
  adjustmentIds = selectFromStore(selectProgramAdjustmentIds).get(programId),
) => apiRequest(endpoints.programDetails, { params: { programId }, query: { adjustmentIds } });

/** The workouts alone: in another length the program tells the same of itself. */
export const loadSlots = (programId: string, adjustmentIds: ProgramForm) =>
  apiRequest(endpoints.programWorkouts, { query: { programId, adjustmentIds } });

/** From now on the program that the member follows comes in this form. */
export async function saveForm(userId: string, programId: string, body: ProgramForm) {
  const params = { userId };
  const answer = await apiPut(endpoints.adjustmentSettings, { params, body });
  void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  void apiRequest(endpoints.programEnrollmentCurrent, { params });
  void apiRequest(endpoints.todayTile, { params });
  succeeded(answer);
}

/** One of the forms in which an adjustable program has a workout. */
export async function loadVariation(
  programWorkoutId: string | undefined,
): Promise<ProgramWorkout | undefined> {
  if (programWorkoutId === undefined) return undefined;
  const answer = await apiRequest(endpoints.programWorkoutVariations, {
    params: { programWorkoutId },
  });
  const variations = isSuccess(answer) ? list(ProgramWorkout).read([answer.body].flat()) : [];
  return variations.find(({ id }) => id === programWorkoutId);
}

/** A workout with its sets: in the form in which its program has it, if the cloud knows that one. */
export async function loadWorkoutSets(workoutId: string, programWorkoutId: string | undefined) {
  if (programWorkoutId === undefined)
    return apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  const params = { workoutId, programWorkoutId };
  const answer = await apiRequest(endpoints.programWorkoutAsWorkout, { params });
  return isNotFound(answer) ? apiRequest(endpoints.workoutDetails, { params }) : answer;
}
