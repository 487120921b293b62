import { coachChatTexts } from '#l10n/coachChat.ts';
import { usePageTitle } from '#navigation/pageLife.ts';
import { BetaBadge } from '../parts/BetaBadge.tsx';
import css from './RuviTitle.module.css';

export function RuviTitle() {
  usePageTitle(coachChatTexts.chatbotName);
  return (
    <span className={css.title}>
      {coachChatTexts.chatbotName} <BetaBadge />
    </span>
  );
}
