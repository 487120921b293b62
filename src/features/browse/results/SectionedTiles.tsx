import { useRef } from 'react';
import type { Pagination } from '#design/hooks/usePagination.ts';
import { useIsNearViewport } from '#design/images/useNearViewport.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { TileCard } from '#features/content/TileCard.tsx';
import css from './SectionedTiles.module.css';
import type { SectionRow } from './sectionRows.ts';

type TileRow = Extract<SectionRow, { readonly kind: 'tile' }>;

/** Number of cards that render immediately. The others render when the member scrolls near them. */
const FIRST = 10;

/**
 * A card that renders near the viewport. Rendering a thousand cards would slow down every change of
 * the store.
 */
function TilePlace({ tile, place }: Pick<TileRow, 'tile' | 'place'>) {
  const element = useRef<HTMLDivElement>(null);
  const isRendered = useIsNearViewport(element, place.position <= FIRST);
  return (
    <div ref={element} className={css.place}>
      {isRendered && <TileCard size="card" tile={tile} place={place} />}
    </div>
  );
}

function renderRow(row: SectionRow) {
  switch (row.kind) {
    case 'heading':
      return (
        <div key={row.title} className={css.heading}>
          <h2 className={css.title}>{row.title}</h2>
          {row.subtitle !== undefined && <p className={css.subtitle}>{row.subtitle}</p>}
        </div>
      );
    case 'tile': {
      const { workoutId, programId, infoVidId } = row.tile;
      const key = `${row.section} ${workoutId ?? programId ?? infoVidId}`;
      return <TilePlace key={key} tile={row.tile} place={row.place} />;
    }
  }
}

interface SectionedTilesProps {
  readonly pages: Pagination;
  readonly rows: readonly SectionRow[];
}

/** Long lists below each other, with sticky headings. */
export const SectionedTiles = ({ pages, rows }: SectionedTilesProps) => (
  <PagedList pages={pages} items={rows} empty={<NotFoundMessage />} className={css.list}>
    {renderRow}
  </PagedList>
);
