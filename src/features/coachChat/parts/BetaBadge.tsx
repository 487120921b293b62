import { homeTexts } from '#l10n/home.ts';
import css from './BetaBadge.module.css';

/** Says that a coach is still learning. */
export const BetaBadge = ({ isSolid = false }: { readonly isSolid?: boolean }) => (
  <span className={`${css.badge} ${isSolid ? css.solid : ''}`}>{homeTexts.beta}</span>
);
