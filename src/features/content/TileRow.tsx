import { ContentRow } from '#design/cards/ContentRow.tsx';
import { SeeMoreTile } from '#design/cards/SeeMoreTile.tsx';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { TileCard } from './TileCard.tsx';
import css from './TileRow.module.css';

export interface TileRowProps {
  readonly title: string;
  readonly tiles: readonly Tile[];
  /** Number of items in the whole group, if `tiles` contains only the first ones. */
  readonly total?: number | undefined;
  readonly groupId?: string | undefined;
  /** Loads the first page of the whole group. Undefined if `tiles` is complete. */
  readonly loadPage?: LoadPage | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** Replaces the names of the row and its page in analytics. */
  readonly fromWhere?: string | undefined;
  /** The search text that has found the tiles. */
  readonly searchText?: string | undefined;
  /** Shows the description below each card. */
  readonly isDescribed?: boolean | undefined;
  readonly testKey?: string | undefined;
}

const MAX_SHOWN = 12;

/** Shows cards in a row. If there are more than fit, the last card opens the whole list. */
export function TileRow(row: TileRowProps) {
  const { title, tiles, total = tiles.length, groupId, loadPage, breadcrumbs, searchText } = row;
  const shown = tiles.slice(0, MAX_SHOWN);
  const openAll = () =>
    goTo('workoutCardOverflow', {
      title,
      overflowGroupId: groupId,
      totalItems: total,
      extra: { tiles, loadPage, breadcrumbs },
    });
  const from = row.fromWhere
    ? { fromWhere: row.fromWhere }
    : { fromWhere: title, fromWherePage: breadcrumbs?.fromWherePage };
  const place = { ...from, breadcrumbs, searchText, tiles, total: tiles.length };
  const cards = shown.map((tile, index) => {
    const card = (
      <TileCard key={index} tile={tile} row={title} place={{ ...place, position: index + 1 }} />
    );
    if (!row.isDescribed) return card;
    return (
      <div key={index}>
        {card}
        <p className={css.description}>{tile.description}</p>
      </div>
    );
  });
  const hidden = total - shown.length;
  return (
    <ContentRow testKey={row.testKey}>
      {hidden > 0
        ? [...cards, <SeeMoreTile key="more" about={title} count={hidden} onTap={openAll} />]
        : cards}
    </ContentRow>
  );
}
