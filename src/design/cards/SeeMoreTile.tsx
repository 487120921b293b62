import { ChevronRight } from 'lucide';
import { browseTexts } from '#l10n/browse.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import css from './SeeMoreTile.module.css';

interface SeeMoreTileProps {
  /** Name of the items in the row, for screen readers. */
  readonly about: string;
  /** Number of items that the row doesn't show. */
  readonly count?: number | undefined;
  readonly onTap: () => void;
}

/** The last tile of a row that only shows its first items. Opens the full list. */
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
