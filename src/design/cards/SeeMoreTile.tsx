import { ChevronRight } from 'lucide';
import { browseTexts } from '#l10n/browse.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import css from './SeeMoreTile.module.css';

interface SeeMoreTileProps {
  /** How many things the row doesn't show. */
  readonly count?: number | undefined;
  readonly onTap: () => void;
}

/** Ends a row that shows only its first cards, and leads to the others. */
export function SeeMoreTile({ count, onTap }: SeeMoreTileProps) {
  const more = count === undefined ? '' : `+${formatWholeNumber(count)}`;
  return (
    <Tappable
      className={css.tile}
      cta={{ buttonText: `${more} ${browseTexts.seeMore}`.trim() }}
      onTap={onTap}
    >
      {more && <span className={css.count}>{more}</span>}
      <span className={css.label}>
        {browseTexts.seeMore} <Icon of={ChevronRight} size={16} />
      </span>
    </Tappable>
  );
}
