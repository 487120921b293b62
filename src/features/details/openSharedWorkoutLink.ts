import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { withProgress } from '#design/controls/showAppModal.tsx';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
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

/** What the link stands for, and the member's own workout if they have shared it themselves. */
async function loadShared(sharingRecordId: string) {
  const answer = await apiRequest(endpoints.customWorkoutSharingRecord, {
    params: { sharingRecordId },
  });
  const record = selectFromStore((state) => state.sharingRecords?.get(sharingRecordId));
  const { workoutSnapshot, sharerUserId, parentWorkoutId } = record ?? {};
  if (!isSuccess(answer) || workoutSnapshot?.publishState !== 'published') return undefined;
  const isOwn = sharerUserId === selectFromStore(selectSignedInMemberId);
  if (!isOwn || parentWorkoutId === undefined) return { workoutSnapshot };
  await apiRequest(endpoints.workoutDetails, { params: { workoutId: parentWorkoutId } });
  const own = selectFromStore((state) => state.workouts?.get(parentWorkoutId));
  return { workoutSnapshot, ...(isUnchanged(own, workoutSnapshot) && { ownId: parentWorkoutId }) };
}

/** Opens a workout that a member has made and shared. */
export async function openSharedWorkoutLink(
  sharingRecordId: string,
  breadcrumbs: EventBreadcrumbs,
): Promise<void> {
  const shared = await withProgress(() => loadShared(sharingRecordId));
  const opening = { fullScreenDialog: true, extra: { hasHeroTag: false, breadcrumbs } };
  if (!shared) await tellWorkoutIsGone();
  else if (shared.ownId !== undefined)
    goTo('workoutDetails', { workoutId: shared.ownId, ...opening });
  else
    goTo('customWorkoutSharingRecord', {
      sharingRecordId,
      heroTag: shared.workoutSnapshot.assetId,
      ...opening,
    });
}
