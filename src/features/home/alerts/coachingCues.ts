import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { AppState } from '#models/AppState.ts';
import type { WorkoutSetActivitiesUpload } from '#models/activity/setActivity.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { currentSession } from '#store/session.ts';

/** A set may have been filmed from the front, too: that film has cues of its own. */
const isFrontVideoUpload = ({ files }: WorkoutSetActivitiesUpload): boolean =>
  files.some(({ uploadType }) => uploadType.includes('FrontVideo'));

type Cues = Pick<
  AppState,
  'workoutSetActivitiesFormFeedbackMetadata' | 'workoutSetActivitiesFrontFormFeedbackMetadata'
>;

const cuesOf = (upload: WorkoutSetActivitiesUpload, cues: Cues) =>
  (isFrontVideoUpload(upload)
    ? cues.workoutSetActivitiesFrontFormFeedbackMetadata?.get(upload.id)
    : undefined) ?? cues.workoutSetActivitiesFormFeedbackMetadata?.get(upload.id);

/** How many sets of the latest workout have cues that the member has not looked at. */
export const selectSetsWithNewCoachingCuesCount = createMemoizedSelector(
  [
    (state) => state.workoutHistories,
    (state) => state.workoutActivityData,
    (state) => state.workoutSetActivitiesUploads,
    (state) => state.workoutSetActivitiesFrontFormFeedbackMetadata,
    (state) => state.workoutSetActivitiesFormFeedbackMetadata,
    (state) => state.reviewedFeedbackBySetActivityId,
  ],
  (histories = [], activities, uploads, front, side, reviewed = []): number => {
    const cues = {
      workoutSetActivitiesFrontFormFeedbackMetadata: front,
      workoutSetActivitiesFormFeedbackMetadata: side,
    };
    const sets = activities?.get(histories[0]?.id ?? '')?.workoutSetActivity ?? [];
    return sets
      .filter(({ id }) => !reviewed.includes(id))
      .reduce((count, { id }) => {
        const found = (uploads?.get(id) ?? []).map((upload) => cuesOf(upload, cues));
        const numbers = found.flatMap((one) =>
          one && one.formFeedbacks.length > 0 ? [one.setNumber] : [],
        );
        return count + new Set(numbers).size;
      }, 0);
  },
);

const read = <Key extends keyof AppState>(key: Key): AppState[Key] =>
  selectFromStore((state) => state[key]);

/** Asks, one after the other, for the cues to the films of the latest workout that aren't known yet. */
export async function loadLatestCoachingCues(): Promise<void> {
  const session = currentSession();
  const userId = selectFromStore(selectSignedInMemberId);
  const { id, activityType } = read('workoutHistories')?.[0] ?? {};
  if (userId === undefined || id === undefined || activityType === 'external') return;
  if (!read('workoutActivityData')?.has(id))
    await apiRequest(endpoints.workoutActivity, { params: { userId, id } });
  const sets = read('workoutActivityData')?.get(id)?.workoutSetActivity ?? [];
  for (const { id: workoutSetActivityId } of sets) {
    if (session.aborted) return;
    if (!read('workoutSetActivitiesUploads')?.has(workoutSetActivityId))
      await apiRequest(endpoints.workoutSetActivitiesUploads, {
        params: { userId, workoutSetActivityId },
      });
  }
  for (const upload of sets.flatMap(
    (set) => read('workoutSetActivitiesUploads')?.get(set.id) ?? [],
  )) {
    if (session.aborted) return;
    const isFront = isFrontVideoUpload(upload);
    const known = isFront
      ? read('workoutSetActivitiesFrontFormFeedbackMetadata')
      : read('workoutSetActivitiesFormFeedbackMetadata');
    const endpoint = isFront
      ? endpoints.workoutSetActivityUploadsFrontFormFeedbackMetadata
      : endpoints.workoutSetActivityUploadsFormFeedbackMetadata;
    if (!known?.has(upload.id))
      await apiRequest(endpoint, { params: { userId, uploadId: upload.id } });
  }
}
