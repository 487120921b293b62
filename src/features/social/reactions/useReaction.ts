/*
 * Provides the member's reaction to an activity and the function that changes it. A change shows
 * immediately through useOptimisticValue, while saveReaction sends the requests and checks the
 * outcome against the metrics in the store. Once saved, the change is reported to analytics.
 * Callers get a metric that already contains the displayed reaction, so the button and the counts
 * agree.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiPost } from '#api/request/apiRequest.ts';
import { assertSaved } from '#api/request/assertSaved.ts';
import { useOptimisticValue } from '#design/hooks/useOptimisticValue.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { commonTexts } from '#l10n/common.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { WorkoutType } from '#models/catalogue/workout.ts';
import { ReactionType } from '#models/social/feed.ts';
import { withReaction } from '#models/social/withReaction.ts';
import type { ReactionPanelEventContext } from '#models/telemetry/eventNames.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { loadReactionMetrics } from './reactionRequests.ts';

/** An activity that the member can react to. */
export interface ReactionTarget {
  readonly activityId: string;
  /** The id of the person who did the workout. */
  readonly ownerId: string;
  readonly workoutId?: string | undefined;
  /** The location of the button, for analytics. */
  readonly context: ReactionPanelEventContext;
}

/**
 * Reads the saved reaction from the store, not the optimistic one. Undefined means either no
 * reaction or metrics that aren't loaded.
 */
const ownReaction =
  (activityId: string) =>
  ({ reactionMetrics }: AppState) =>
    reactionMetrics?.get(activityId)?.userReaction;

const removeReaction = ({ activityId, ownerId }: ReactionTarget) =>
  apiDelete(endpoints.reactions, { params: { userId: ownerId, activityId } });

/**
 * Two people are involved: the userId in the params is the owner of the activity, while the one in
 * the body is the member who reacts.
 */
const addReaction = ({ activityId, ownerId }: ReactionTarget, type: ReactionType) =>
  apiPost(endpoints.reactions, {
    params: { userId: ownerId, activityId },
    body: {
      userId: selectFromStore(selectSignedInMemberId) ?? '',
      activityOwnerId: ownerId,
      activityId,
      reactionType: ReactionType.write(type),
    },
  });

/**
 * Both reactions have the same type, so the compiler won't notice swapped arguments. If the
 * workout isn't in the store, the event is still sent, without the workout's details.
 */
function report(
  { activityId, workoutId, context }: ReactionTarget,
  added: ReactionType | undefined,
  removed: ReactionType | undefined,
): void {
  const workout = selectFromStore((state) => state.workouts?.get(workoutId ?? ''));
  logAnalyticsEvent('socialReaction', {
    workoutActivityId: activityId,
    workoutId: workout?.id,
    reactionAdded: added && ReactionType.write(added),
    reactionRemoved: removed && ReactionType.write(removed),
    workoutType: workout?.type && WorkoutType.write(workout.type),
    workoutTrainingType: workout?.trainingType,
    fromWhere: context,
  });
}

/**
 * Saves the member's reaction. Deletes the old one first, because each member can have only one.
 */
async function saveReaction(target: ReactionTarget, type: ReactionType | undefined) {
  const { activityId } = target;
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const selectOwn = ownReaction(activityId);
  const assertIs = (wanted: ReactionType | undefined, response: ApiResponse) =>
    assertSaved(response, {
      load: () => loadReactionMetrics(userId, activityId),
      // Compares with the wanted value, which is undefined after a deletion. A lost response can
      // thus still count as success if the reloaded metrics match.
      isSaved: (state) => selectOwn(state) === wanted,
    });
  // The steps must run in this order, and a failed deletion prevents the post. Changing "heart" to
  // "fire" sends a delete and then a post, a first reaction only a post, and a removal only a
  // delete.
  if (selectFromStore(selectOwn)) await assertIs(undefined, await removeReaction(target));
  if (type) await assertIs(type, await addReaction(target, type));
}

/** Returns the reactions to an activity, the member's own, and a function to change it. */
export function useReaction(target: ReactionTarget) {
  const { activityId } = target;
  const known = useFromStore((state) => state.reactionMetrics?.get(activityId));
  const [reaction, react] = useOptimisticValue<ReactionType | undefined>(`reaction:${activityId}`, {
    savedValue: known?.userReaction,
    save: (type) => saveReaction(target, type),
    failure: commonTexts.genericErrorMessage,
    onSaved: (added, removed) => {
      report(target, added, removed);
      // Counts only a first reaction as engagement, not a removal or a switch from one type to
      // another.
      if (!removed) void recordPositiveEngagement('reactedToActivity');
    },
  });
  // Merges the displayed reaction into the loaded metric, so the total rises or falls before the
  // server responds.
  return { reaction, react, metric: withReaction(activityId, known, reaction) };
}
