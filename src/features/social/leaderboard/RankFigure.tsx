/*
 * Renders a leaderboard rank in a tile: rank 3 of 120 shows both figures, while a rank of 0 or
 * undefined gives the no-rank text alone.
 */
import { TileFigure } from '#features/content/TileFigure.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import css from './RankFigure.module.css';

interface RankFigureProps {
  /** Of who takes no part it is 0. */
  readonly rank: number | undefined;
  /**
   * While it is undefined or 0, the rank is shown without it.
   */
  readonly total: number | undefined;
}

/** A member's place among all who take part. */
export const RankFigure = ({ rank, total }: RankFigureProps) => (
  <TileFigure
    value={
      <>
        {rank ? formatWholeNumber(rank) : homeTexts.noRank}
        {Boolean(rank && total) && (
          <small className={css.total}>
            {' '}
            {homeTexts.ofXParticipants(formatWholeNumber(total))}
          </small>
        )}
      </>
    }
    caption={commonTexts.leaderboard}
  />
);
