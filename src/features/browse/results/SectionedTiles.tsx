import { PagedList } from '#design/screen/PagedList.tsx';
import type { Pages } from '#design/screen/usePages.ts';
import { TileCard } from '#features/content/TileCard.tsx';
import css from './SectionedTiles.module.css';
import type { SectionRow } from './sectionRows.ts';

function drawRow(row: SectionRow) {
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
      return <TileCard key={key} size="card" tile={row.tile} place={row.place} />;
    }
  }
}

interface SectionedTilesProps {
  readonly pages: Pages;
  readonly rows: readonly SectionRow[];
}

/** Long lists one after the other, each under a heading that stays in sight. */
export const SectionedTiles = ({ pages, rows }: SectionedTilesProps) => (
  <PagedList pages={pages} items={rows} className={css.list}>
    {drawRow}
  </PagedList>
);
