/*
 * Shows the stored feedback about one set as cards that the member can rate with a thumb up or
 * down. The entries come from the store by set activity ID, and are sorted and thinned out before
 * they are drawn. A tap on a thumb logs the rating and passes it to the store, and the pressed
 * state of the thumbs is read from the store too, so the component keeps no state of its own.
 */
import { ThumbsDown, ThumbsUp } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type {
  TriggeredFeedbackWithGroup,
  TriggeredFeedbackWithScore,
} from '#models/activity/formFeedback.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { withoutRepeats } from '../triggeredFeedback.ts';
import css from './FeedbackCards.module.css';

/** Returns the feedback to show for a set, sorted by reps. */
const shownFeedback = (
  entries: readonly TriggeredFeedbackWithScore[],
): readonly TriggeredFeedbackWithGroup[] => {
  // Within one rep the higher score comes first, because `withoutRepeats` keeps the first entry it
  // meets. With scores 2 and 5 for rep 3, the 5 is shown, unless its trigger already occurred in
  // an earlier rep.
  const sorted = entries.toSorted(
    (one, other) =>
      one.triggeredFeedback.repNumber - other.triggeredFeedback.repNumber ||
      other.score - one.score,
  );
  // Repeated mistakes are dropped before extra entries for a rep. A trigger in reps 2 and 5 gets
  // no second card for rep 5.
  return withoutRepeats(sorted, (entry) => entry.triggeredFeedback).map(
    (entry) => entry.triggeredFeedback,
  );
};

function rate(feedback: TriggeredFeedbackWithGroup, setActivityId: string, isThumbsUp: boolean) {
  logAnalyticsEvent('formFeedbackRating', {
    triggerId: feedback.triggerId,
    feedbackText: feedback.feedback,
    rating: isThumbsUp ? 'up' : 'down',
    fromWhere: 'workout summary',
  });
  storeActions().updateFeedbackRating({ setActivityId, feedbackId: feedback.id, isThumbsUp });
}

const thumbs = [
  { isUp: true, icon: ThumbsUp, label: coachChatTexts.thumbUp },
  { isUp: false, icon: ThumbsDown, label: coachChatTexts.thumbDown },
];

/** Cards with the feedback about a set, which the member can rate. */
export function FeedbackCards({ setActivityId }: { readonly setActivityId: string }) {
  const entries = useFromStore((state) => state.feedbackBySetActivityId.get(setActivityId));
  const ratings = useFromStore((state) => state.formFeedbackRatings.get(setActivityId));
  return shownFeedback(entries ?? []).map((feedback) => (
    <div key={feedback.id} className={css.card}>
      {feedback.repNumber > 0 && (
        <span className={css.rep}>{formFeedbackTexts.repNumber(feedback.repNumber)}</span>
      )}
      <p className={css.text}>{feedback.feedback}</p>
      <span className={css.thumbs}>
        {thumbs.map(({ isUp, icon, label }) => {
          // Without a rating the left side is undefined, which equals neither true nor false, so
          // neither thumb is pressed.
          const isChosen = ratings?.get(feedback.id) === isUp;
          return (
            <Tappable
              key={label}
              label={`${label}: ${feedback.feedback}`}
              aria-pressed={isChosen}
              onTap={() => rate(feedback, setActivityId, isUp)}
              className={`${css.thumb} ${isChosen ? css.chosen : ''}`}
            >
              <Icon of={icon} size={16} />
            </Tappable>
          );
        })}
      </span>
    </div>
  ));
}
