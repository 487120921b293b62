import { commonTexts } from '#l10n/common.ts';
import css from './BetaBadge.module.css';

export const BetaBadge = ({ isSolid = false }: { readonly isSolid?: boolean }) => (
  <span className={`${css.badge} ${isSolid ? css.solid : ''}`}>{commonTexts.beta}</span>
);
