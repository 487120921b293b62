import { ThumbsDown, ThumbsUp } from 'lucide';
import { useState } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { coachChatTexts } from '#l10n/coachChat.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './MessageFeedbackButtons.module.css';

// In the words of who receives them.
const thumbs = [
  { rating: '1', label: coachChatTexts.thumbUp, icon: ThumbsUp },
  { rating: '0', label: coachChatTexts.thumbDown, icon: ThumbsDown },
];

/** Whether an answer was any good. Only analytics learn of it. */
export function MessageFeedbackButtons({ messageId }: { readonly messageId: string }) {
  const [chosen, choose] = useState<string>();
  const rate = (rating: string) => {
    const isTakenBack = rating === chosen;
    choose(isTakenBack ? undefined : rating);
    if (isTakenBack) return;
    showAppSnackBar(coachChatTexts.thanksForTheFeedback);
    logAnalyticsEvent('chatbotResponseRated', { rating, messageId });
  };
  return (
    <div className={css.thumbs}>
      {thumbs.map(({ rating, label, icon }) => (
        <Tappable
          key={rating}
          label={label}
          aria-pressed={rating === chosen}
          onTap={() => rate(rating)}
          className={css.thumb}
        >
          <Icon of={icon} />
        </Tappable>
      ))}
    </div>
  );
}
