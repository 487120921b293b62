import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { loadProgramCommunity } from '../parts/communityStats.ts';

/** What can be chosen in an adjustable program, and what is. */
export const loadAdjustments = (programId: string) =>
  Promise.all([
    apiRequest(endpoints.programAdjustmentOptions, { params: { programId }, cache: 'renew' }),
    apiRequest(endpoints.programAdjustmentPresets, { params: { programId }, cache: 'renew' }),
  ]);

const requestProgram = (programId: string, adjustmentIds?: readonly string[]) =>
  apiRequest(endpoints.programDetails, {
    params: { programId },
    ...(adjustmentIds?.length && { query: { adjustmentIds } }),
  });

/** One of the member's own: the cloud has none of these. */
const ownProgram = (programId: string) =>
  selectFromStore(({ userPrograms }) => userPrograms?.find(({ id }) => id === programId));

/** A program, if it is adjustable in the form that suits the member. */
export async function loadProgram(programId: string) {
  const own = ownProgram(programId);
  if (own) return storeActions().updateUserProgram(own);
  const isAdjustable = () =>
    selectFromStore((state) => state.programs?.get(programId)?.isAdjustable);
  const wasAdjustable = isAdjustable();
  if (!wasAdjustable) {
    const answer = await requestProgram(programId);
    if (!isSuccess(answer) || !isAdjustable()) return answer;
  }
  const answers = await loadAdjustments(programId);
  if (!answers.every(isSuccess)) return requestProgram(programId);
  return requestProgram(programId, selectFromStore(selectProgramAdjustmentIds).get(programId));
}

/** What the page of a program tells besides. */
export async function loadProgramExtras(userId: string, programId: string) {
  if (ownProgram(programId)) return [];
  const [ofMember, ofProgram] = [{ userId }, { programId }];
  // Who follows no program has no enrollment: that is no failure.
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
