import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { loadAdjustments, loadForm } from '#features/programs/formRequests.ts';
import { effectiveWorkoutIds } from '#models/catalogue/programValues.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { loadProgramCommunity } from '../parts/communityStats.ts';

/** Returns one of the member's custom programs, which the server doesn't store. */
const ownProgram = (programId: string) =>
  selectFromStore(({ userPrograms }) => userPrograms?.find(({ id }) => id === programId));

/** Loads a program and the adjustments that it offers. */
export async function loadProgram(programId: string) {
  const own = ownProgram(programId);
  if (own) {
    storeActions().updateUserProgram(own);
    return own;
  }
  const response = await loadForm(programId);
  if (selectFromStore((state) => state.programs?.get(programId)?.isAdjustable))
    (await loadAdjustments(programId)).forEach(assertSuccessOrNotFound);
  return response;
}

/** Loads a program unless the store already has its workouts and adjustments. */
export async function loadProgramOfWorkouts(programId: string | undefined) {
  const program = selectFromStore((state) => state.programs?.get(programId ?? ''));
  if (programId === undefined) return undefined;
  if (!program || effectiveWorkoutIds(program).length === 0) return loadProgram(programId);
  const hasChoices = selectFromStore(selectProgramAdjustmentIds).has(programId);
  return program.isAdjustable && !hasChoices ? loadAdjustments(programId) : undefined;
}

/** Loads the additional data of a program's page. */
export async function loadProgramExtras(userId: string, programId: string) {
  if (ownProgram(programId)) return [];
  const [ofMember, ofProgram] = [{ userId }, { programId }];
  // Don't await this request: it fails if the member isn't enrolled in a program, which is no
  // error.
  void apiRequest(endpoints.programEnrollmentCurrent, { params: ofMember, cache: 'renew' });
  const requests = [
    apiRequest(endpoints.completedPrograms, { params: ofMember, cache: true }),
    apiRequest(endpoints.favorites, { params: ofMember, cache: true }),
    apiRequest(endpoints.programRecommendations, { params: ofProgram }),
    apiRequest(endpoints.trainingEffectGoals, { cache: true }),
    loadProgramCommunity(userId, programId),
  ];
  if (isFeatureFlagOn('mobile_estimated_volume'))
    requests.push(
      apiRequest(endpoints.programEstimatedVolume, { params: { ...ofMember, ...ofProgram } }),
    );
  return Promise.all(requests);
}
