/*
 * Requests the sharing record, reads its snapshot from the store and picks one of three outcomes:
 * the notice that the workout was deleted, the member's own workout, or the shared copy. The own
 * workout opens only if the signed-in member is the sharer and a comparison with the snapshot
 * finds no difference. In all doubtful cases past the availability check, the shared copy is the
 * fallback.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadForLink } from './loadForLink.ts';
import { explainWorkoutDeleted } from './openWorkoutFromLink.ts';

/** True if the workout is the same as its shared copy, apart from ids. */
function isUnchanged(workout: Workout | undefined, shared: Workout): boolean {
  // A missing workout gets past this line only if the shared copy has neither title nor
  // description, and then the check of the sets rejects it.
  if (workout?.title !== shared.title || workout?.description !== shared.description) return false;
  const [sets, sharedSets] = [workout?.sets, shared.sets];
  // Sets missing on either side count as a change. Equal lengths also make the lookup by index
  // below valid.
  if (!sets || sets.length !== sharedSets?.length) return false;
  // Ids are blanked on both sides, so two sets that differ only in these three fields compare as
  // equal.
  const withoutIds = (set: WorkoutSet): WorkoutSet => ({
    ...set,
    id: undefined,
    workoutId: undefined,
    blockId: undefined,
  });
  // Sets are compared by position, so the same sets in another order count as changed.
  return sets.every((set, index) =>
    WorkoutSet.equals(withoutIds(set), withoutIds(sharedSets[index]!)),
  );
}

/**
 * Opens a shared custom workout. If the member has shared it and not changed it since, opens their
 * own workout instead.
 */
export const openSharedWorkoutLink = (sharingRecordId: string, breadcrumbs: EventBreadcrumbs) =>
  runTask(async (context) => {
    const loadRecord = () =>
      apiRequest(endpoints.customWorkoutSharingRecord, { params: { sharingRecordId } });
    // The record is requested even if the store already has it, so the decision rests on a new
    // answer.
    const response = await loadForLink(context, loadRecord);
    if (!response) return;
    const { workoutSnapshot, sharerUserId, parentWorkoutId } =
      selectFromStore((state) => state.sharingRecords?.get(sharingRecordId)) ?? {};
    // A response can be present and still not be a success, so both the response and the snapshot
    // are checked.
    if (!isSuccess(response) || workoutSnapshot?.publishState !== 'published') {
      await explainWorkoutDeleted(context);
      return;
    }
    const opening = { fullScreenDialog: true, extra: { breadcrumbs } };
    const isOwn = sharerUserId === selectFromStore(selectSignedInMemberId);
    if (isOwn && parentWorkoutId !== undefined) {
      const params = { workoutId: parentWorkoutId };
      // The member's workout is requested even if it is stored, since an older stored state could
      // hide a later edit.
      await context.load(async () => {
        // If this fails, the shared copy opens.
        await apiRequest(endpoints.workoutDetails, { params });
      });
      const workout = selectFromStore((state) => state.workouts?.get(parentWorkoutId));
      if (isUnchanged(workout, workoutSnapshot))
        return context.goTo('workoutDetails', { ...params, ...opening });
    }
    const heroTag = workoutSnapshot.assetId;
    context.goTo('customWorkoutSharingRecord', { sharingRecordId, heroTag, ...opening });
  });
