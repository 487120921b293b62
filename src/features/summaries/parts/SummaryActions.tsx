/*
 * Builds the row below the summary's header and the selfie button. The row has three forms, tried
 * in order: reactions, the coach, or the bookmark alone. The same bookmark element is handed to
 * whichever form is chosen, so it doesn't depend on that choice. The selfie button is decided
 * separately and needs the member's own workout on an account that isn't a clinic's.
 */
import { Camera } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CoachHeaderRow } from '#design/cards/CoachHeaderRow.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { BookmarkToggle } from '#features/content/BookmarkToggle.tsx';
import { totalReactions } from '#features/social/reactions/reactionMetrics.ts';
import { ReactionRow } from '#features/social/reactions/ReactionRow.tsx';
import { selectIsProfilePublic } from '#features/social/selectors.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectIsClinicAccount } from '#store/selectors.ts';
import { selectIsBookmarkable } from '../workoutResults.ts';
import css from './Summary.module.css';

interface SummaryActionsProps {
  readonly history: WorkoutHistory;
  readonly ownerId: string;
  readonly isOwn: boolean;
  readonly breadcrumbs: EventBreadcrumbs;
}

/** Shows the reactions, or the coach if there are none, and a button to take a selfie. */
export function SummaryActions({ history, ownerId, isOwn, breadcrumbs }: SummaryActionsProps) {
  const { id, workoutId, isGuidedWorkout } = history;
  // The camera screen opens only after permission was granted; a refusal ends the task without
  // navigation. The signal of the task is passed on to the permission request, and the history
  // travels along as the data of the selfie screen.
  const [, takeSelfie] = useTask(async (context) => {
    if (await requestPermission('camera', context.signal))
      context.goTo('captureSelfie', { extra: history, fullScreenDialog: true });
  });
  const isClinic = useFromStore(selectIsClinicAccount);
  // A public profile shows the row even without reactions. With a private profile it takes at
  // least one, so 0 reactions lead to the coach and 1 leads to the row.
  const hasReactions = useFromStore(
    (state) => selectIsProfilePublic(state) || totalReactions(state.reactionMetrics?.get(id)) > 0,
  );
  // Stays undefined for workouts that aren't guided and while the coaches aren't loaded. The
  // bookmark then gets a container of its own.
  const coach = useFromStore(({ workouts, coaches }) =>
    isGuidedWorkout ? coaches?.get(workouts?.get(workoutId)?.coachId ?? '') : undefined,
  );
  const isBookmarkable = useFromStore(selectIsBookmarkable(history));
  // Becomes false if the workout can't be bookmarked. React renders nothing for false, so the
  // first two forms can include it unchecked, while the last one tests it to avoid an empty
  // container.
  const bookmark = isBookmarkable && (
    <BookmarkToggle contentId={workoutId} type="workout" breadcrumbs={breadcrumbs} />
  );
  return (
    <>
      {hasReactions ? (
        <div className={css.reactions}>
          <ReactionRow
            activityId={id}
            ownerId={ownerId}
            workoutId={workoutId}
            context="workoutSummary"
          >
            {bookmark}
          </ReactionRow>
        </div>
      ) : coach ? (
        <CoachHeaderRow coach={coach} breadcrumbs={breadcrumbs}>
          {bookmark}
        </CoachHeaderRow>
      ) : (
        bookmark && <div className={css.bookmark}>{bookmark}</div>
      )}
      {isOwn && !isClinic && (
        <div className={css.selfie}>
          <AppButton
            label={summariesTexts.takeASelfie}
            size="small"
            fullWidth
            leadingIcon={<Icon of={Camera} size={16} />}
            cta={{ buttonText: summariesTexts.takeASelfie }}
            onTap={() => void takeSelfie()}
          />
        </div>
      )}
    </>
  );
}
