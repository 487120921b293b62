/*
 * Counts the sets of the latest workout that have unread coaching cues, and loads the data that
 * the count is made from. Both functions take the first workout history as the latest one. The
 * selector itself requests nothing, so the count is 0 until the set activities are in the store.
 */
import {
  clipsOfSet,
  loadSetActivities,
  loadVideosOfSet,
  selectSetVideos,
} from '#features/formFeedback/setClips.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

/**
 * Returns the number of sets in the latest workout with coaching cues that the member hasn't
 * viewed.
 */
export const selectSetsWithNewCoachingCuesCount = createMemoizedSelector((state): number => {
  const { workoutHistories, reviewedFeedbackBySetActivityId: reviewed = [] } = state;
  const latest = state.workoutActivityData?.get(workoutHistories?.[0]?.id ?? '');
  const sets = latest?.workoutSetActivity ?? [];
  return sets
    .filter(({ id }) => !reviewed.includes(id))
    .reduce((count, { id }) => {
      // Set numbers are counted once per set activity. Two videos with cues for set 1 add 1, while
      // videos with cues for sets 1 and 2 add 2.
      const cues = clipsOfSet(selectSetVideos(state), id).map(({ metadata }) => metadata);
      const withCues = cues.filter(({ formFeedbacks }) => formFeedbacks.length > 0);
      return count + new Set(withCues.map(({ setNumber }) => setNumber)).size;
    }, 0);
});

/** Loads the videos of the latest workout and their coaching cues. */
export async function loadLatestCoachingCues(): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  const { id, activityType } = selectFromStore((state) => state.workoutHistories?.[0]) ?? {};
  // External workouts are skipped before any request, just like a missing member or workout.
  if (userId === undefined || id === undefined || activityType === 'external') return;
  const sets = await loadSetActivities(userId, id);
  // The set activities have to be known first, because each one is the input for loading its
  // videos. The videos then load side by side.
  await Promise.all(sets.map((set) => loadVideosOfSet(userId, set)));
}
