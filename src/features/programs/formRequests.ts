import { endpoints } from '#api/endpoints.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, isNotFound } from '#api/request/response.ts';
import { ProgramWorkout } from '#models/catalogue/program.ts';
import { list } from '#models/kernel/collections.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';

/** Loads the adjustments that a program offers, and the selected ones. */
export const loadAdjustments = (programId: string) =>
  Promise.all([
    apiRequest(endpoints.programAdjustmentOptions, { params: { programId }, cache: 'renew' }),
    apiRequest(endpoints.programAdjustmentPresets, { params: { programId }, cache: 'renew' }),
  ]);

/**
 * Loads a program with its workouts, in the given variation. Defaults to the selected adjustments,
 * or the recommended ones.
 */
export const loadForm = (
  programId: string,
  adjustmentIds = selectFromStore(selectProgramAdjustmentIds).get(programId),
) => apiRequest(endpoints.programDetails, { params: { programId }, query: { adjustmentIds } });

/**
 * Loads only the workouts of a variation. That is enough for another duration, which doesn't change
 * the program's other data.
 */
export const loadSlots = (programId: string, adjustmentIds: ProgramForm) =>
  apiRequest(endpoints.programWorkouts, { query: { programId, adjustmentIds } });

/** Saves the variation of the program in which the member is enrolled. */
export async function saveForm(userId: string, programId: string, body: ProgramForm) {
  const params = { userId };
  const response = await apiPut(endpoints.adjustmentSettings, { params, body });
  void apiRequest(endpoints.programAdjustmentPresets, { params: { programId } });
  void apiRequest(endpoints.programEnrollmentCurrent, { params });
  void apiRequest(endpoints.todayTile, { params });
  assertSuccess(response);
}

/** Loads one variation of a program's workout. Undefined if the server doesn't have it. */
export async function loadVariation(
  programWorkoutId: string | undefined,
): Promise<ProgramWorkout | undefined> {
  if (programWorkoutId === undefined) return undefined;
  const response = await apiRequest(endpoints.programWorkoutVariations, {
    params: { programWorkoutId },
  });
  if (isNotFound(response)) return undefined;
  const variations = list(ProgramWorkout).read([assertSuccess(response).body].flat());
  return variations.find(({ id }) => id === programWorkoutId);
}

/**
 * Loads a workout with its sets, in the given variation. Falls back to the original workout if the
 * server doesn't have the variation.
 */
export async function loadWorkoutSets(workoutId: string, programWorkoutId: string | undefined) {
  if (programWorkoutId === undefined)
    return apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  const params = { workoutId, programWorkoutId };
  const response = await apiRequest(endpoints.programWorkoutAsWorkout, { params });
  return isNotFound(response) ? apiRequest(endpoints.workoutDetails, { params }) : response;
}
