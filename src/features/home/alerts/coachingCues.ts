import {
  loadFilmsOfSet,
  loadSetActivities,
  viewOf,
} from '#features/formFeedback/clips/setClips.ts';
import type { WorkoutSetActivitiesUpload } from '#models/activity/setActivity.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

type Cues = Pick<
  AppState,
  'workoutSetActivitiesFormFeedbackMetadata' | 'workoutSetActivitiesFrontFormFeedbackMetadata'
>;

/** A set may have been filmed from the front, too: that film has cues of its own. */
const cuesOf = (upload: WorkoutSetActivitiesUpload, cues: Cues) =>
  (viewOf(upload) === 'front'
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

/** The films of the latest workout, and the cues to them. */
export async function loadLatestCoachingCues(): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  const { id, activityType } = selectFromStore((state) => state.workoutHistories?.[0]) ?? {};
  if (userId === undefined || id === undefined || activityType === 'external') return;
  const sets = await loadSetActivities(userId, id);
  await Promise.all(sets.map((set) => loadFilmsOfSet(userId, set)));
}
