import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/screen/runTask.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadForLink } from './loadForLink.ts';
import { tellWorkoutIsGone } from './openWorkoutFromLink.ts';

/** Whether a workout still is what was shared of it. Each copy has ids of its own. */
function isUnchanged(workout: Workout | undefined, shared: Workout): boolean {
  if (workout?.title !== shared.title || workout?.description !== shared.description) return false;
  const [sets, sharedSets] = [workout?.sets, shared.sets];
  if (!sets || sets.length !== sharedSets?.length) return false;
  const withoutIds = (set: WorkoutSet): WorkoutSet => ({
    ...set,
    id: undefined,
    workoutId: undefined,
    blockId: undefined,
  });
  return sets.every((set, at) => WorkoutSet.equals(withoutIds(set), withoutIds(sharedSets[at]!)));
}

/** Opens a workout that a member has made and shared; for that member their own, if it still is the same. */
export const openSharedWorkoutLink = (sharingRecordId: string, breadcrumbs: EventBreadcrumbs) =>
  runTask(async (here) => {
    const loadRecord = () =>
      apiRequest(endpoints.customWorkoutSharingRecord, { params: { sharingRecordId } });
    const answer = await loadForLink(here, loadRecord);
    if (!answer) return;
    const { workoutSnapshot, sharerUserId, parentWorkoutId } =
      selectFromStore((state) => state.sharingRecords?.get(sharingRecordId)) ?? {};
    if (!isSuccess(answer) || workoutSnapshot?.publishState !== 'published') {
      await tellWorkoutIsGone(here);
      return;
    }
    const opening = { fullScreenDialog: true, extra: { breadcrumbs } };
    const isOwn = sharerUserId === selectFromStore(selectSignedInMemberId);
    if (isOwn && parentWorkoutId !== undefined) {
      const params = { workoutId: parentWorkoutId };
      await here.load(async () => {
        await apiRequest(endpoints.workoutDetails, { params }); // else what was shared will do
      });
      const workout = selectFromStore((state) => state.workouts?.get(parentWorkoutId));
      if (isUnchanged(workout, workoutSnapshot))
        return here.goTo('workoutDetails', { ...params, ...opening });
    }
    const heroTag = workoutSnapshot.assetId;
    here.goTo('customWorkoutSharingRecord', { sharingRecordId, heroTag, ...opening });
  });
