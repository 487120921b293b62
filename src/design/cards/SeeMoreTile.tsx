import { ChevronRight } from 'lucide';
import { browseTexts } from '#l10n/browse.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import css from './SeeMoreTile.module.css';

interface SeeMoreTileProps {
  /** What they are, for a screen reader. */
  readonly about: string;
  /** How many things the row doesn't show. */
  readonly count?: number | undefined;
  readonly onTap: () => void;
}

/** Ends a row that shows only its first cards, and leads to the others. */
export function SeeMoreTile({ about, count, onTap }: SeeMoreTileProps) {
  const more = count === undefined ? '' : `+${formatWholeNumber(count)}`;
  const text = `${more} ${browseTexts.seeMore}`.trim();
  return (
    <Tappable
      label={`${text}: ${about}`}
      className={css.tile}
      cta={{ buttonText: text }}
      onTap={onTap}
    >
      {more && <span className={css.count}>{more}</span>}
      <span className={css.label}>
        {browseTexts.seeMore} <Icon of={ChevronRight} size={16} />
      </span>
    </Tappable>
  );
}
