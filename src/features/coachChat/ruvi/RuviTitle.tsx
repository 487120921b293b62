import { commonTexts } from '#l10n/common.ts';
import { usePageTitle } from '#navigation/pageContext.ts';
import { BetaBadge } from '../parts/BetaBadge.tsx';
import css from './RuviTitle.module.css';

export function RuviTitle() {
  usePageTitle(commonTexts.chatbotName);
  return (
    <span className={css.title}>
      {commonTexts.chatbotName} <BetaBadge />
    </span>
  );
}
