import { ChevronRight } from 'lucide';
import { browseTexts } from '#l10n/browse.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { Icon } from '../images/Icon.tsx';
import css from './SeeMoreTile.module.css';
import { Tappable } from './Tappable.tsx';

interface SeeMoreTileProps {
  /** How many things the row leaves out. */
  readonly remaining?: number | undefined;
  readonly onTap: () => void;
}

/** Ends a row of cards, as high as they are, and leads to all of them. */
export function SeeMoreTile({ remaining, onTap }: SeeMoreTileProps) {
  const count = remaining ? `+${formatWholeNumber(remaining)}` : '';
  return (
    <Tappable
      onTap={onTap}
      cta={{ buttonText: `${count} ${browseTexts.seeMore}`.trim() }}
      className={css.tile}
    >
      {count && <span className={css.count}>{count}</span>}
      <span className={css.more}>
        {browseTexts.seeMore}
        <Icon of={ChevronRight} size={16} />
      </span>
    </Tappable>
  );
}
