import { commonTexts } from '#l10n/common.ts';
import css from './BetaBadge.module.css';

/** Says that a coach is still learning. */
export const BetaBadge = ({ isSolid = false }: { readonly isSolid?: boolean }) => (
  <span className={`${css.badge} ${isSolid ? css.solid : ''}`}>{commonTexts.beta}</span>
);
