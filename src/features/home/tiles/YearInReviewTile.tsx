import { Tappable } from '#design/buttons/Tappable.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { reviewYear } from '#features/yearInReview/reviewYear.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import css from './YearInReviewTile.module.css';

/** Opens the year in review. Shown when the member has seen its announcement. */
export const YearInReviewTile = () => (
  <Tappable
    feedback="scale"
    cta={{ buttonText: commonTexts.yearInReview }}
    onTap={() => goTo('yearInReview', {})}
    className={css.tile}
  >
    <span className={css.year}>{reviewYear(useToday())}</span>
    <span className={css.name}>{commonTexts.yearInReview}</span>
  </Tappable>
);
