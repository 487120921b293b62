/*
 * Renders a tile with a rank, or with a text in its place if the rank is 0, followed by the number
 * of participants in small print.
 */
import { TileFigure } from '#features/content/TileFigure.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import css from './RankFigure.module.css';

interface RankFigureProps {
  /** 0 if the member has no rank. */
  readonly rank: number | undefined;
  /**
   * If this is undefined or 0, the participants are left out, as they are without a rank. The
   * condition is wrapped in Boolean because React would render a bare 0 as text.
   */
  readonly total: number | undefined;
}

/** Shows a member's rank and the number of participants. */
export const RankFigure = ({ rank, total }: RankFigureProps) => (
  <TileFigure
    value={
      <>
        {rank === 0 ? socialTexts.noRank : formatWholeNumber(rank)}
        {Boolean(rank && total) && (
          <small className={css.total}>
            {' '}
            {socialTexts.ofXParticipants(formatWholeNumber(total))}
          </small>
        )}
      </>
    }
    caption={socialTexts.leaderboard}
  />
);
