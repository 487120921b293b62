import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiDelete, apiPost } from '#api/request/apiRequest.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useSavedChoice } from '#design/screen/useSavedChoice.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { commonTexts } from '#l10n/common.ts';
import type { AppState } from '#models/AppState.ts';
import { ReactionType } from '#models/social/feed.ts';
import { withReaction } from '#models/social/withReaction.ts';
import type { ReactionPanelEventContext } from '#models/telemetry/eventNames.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** What the member can react to. */
export interface ReactionTarget {
  readonly activityId: string;
  /** Who did the workout. */
  readonly ownerId: string;
  readonly workoutId?: string | undefined;
  /** Where the member sees it, for analytics. */
  readonly context: ReactionPanelEventContext;
}

const ownReaction =
  (activityId: string) =>
  ({ reactionMetrics }: AppState) =>
    reactionMetrics?.get(activityId)?.userReaction;

async function takeBack({ activityId, ownerId }: ReactionTarget): Promise<boolean> {
  const params = { userId: ownerId, activityId };
  return isSuccess(await apiDelete(endpoints.reactions, { params }));
}

async function give(target: ReactionTarget, type: ReactionType): Promise<boolean> {
  const { activityId, ownerId } = target;
  const answer = await apiPost(endpoints.reactions, {
    params: { userId: ownerId, activityId },
    body: {
      userId: selectFromStore(selectSignedInMemberId) ?? '',
      activityOwnerId: ownerId,
      activityId,
      reactionType: ReactionType.write(type),
    },
  });
  return isSuccess(answer);
}

function report(
  { activityId, workoutId, context }: ReactionTarget,
  added: ReactionType | undefined,
  removed: ReactionType | undefined,
): void {
  const workout = selectFromStore((state) => state.workouts?.get(workoutId ?? ''));
  logAnalyticsEvent('socialReaction', {
    workoutActivityId: activityId,
    workoutId: workout?.id,
    reactionAdded: added,
    reactionRemoved: removed,
    workoutType: workout?.type,
    workoutTrainingType: workout?.trainingType,
    fromWhere: context,
  });
}

/** An activity has one reaction of each member: another one takes its place. */
async function saveReaction(
  target: ReactionTarget,
  wanted: ReactionType | undefined,
): Promise<boolean> {
  const confirmed = selectFromStore(ownReaction(target.activityId));
  if (wanted === confirmed) return true;
  const isSaved =
    (confirmed === undefined || (await takeBack(target))) &&
    (wanted === undefined || (await give(target, wanted)));
  if (!isSaved) {
    showAppSnackBar(commonTexts.genericErrorMessage);
    return false;
  }
  report(target, wanted, confirmed);
  if (confirmed === undefined) void recordPositiveEngagement('reactedToActivity');
  return true;
}

/** The reactions to an activity with the member's own, and how they change theirs or take it back. */
export function useReaction(target: ReactionTarget) {
  const { activityId } = target;
  const known = useFromStore((state) => state.reactionMetrics?.get(activityId));
  const [reaction, react] = useSavedChoice<ReactionType | undefined>(
    `reaction:${activityId}`,
    known?.userReaction,
    (wanted) => saveReaction(target, wanted),
  );
  return { reaction, react, metric: withReaction(activityId, known, reaction) };
}
