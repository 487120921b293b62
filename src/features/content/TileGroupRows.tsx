import type { ReactNode } from 'react';
import { Fragment, useDeferredValue, useEffect } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/paging.ts';
import { Section } from '#design/screen/Section.tsx';
import { inTestKey } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Tile, TileGroup, TileType } from '#models/catalogue/tile.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { overflowKey } from '#store/changes/overflowTiles.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import css from './TileGroupRows.module.css';
import type { TileRowProps } from './TileRow.tsx';
import { TileRow } from './TileRow.tsx';

interface GroupRowProps {
  readonly group: TileGroup;
  readonly searchText?: string | undefined;
  readonly breadcrumbs: EventBreadcrumbs;
}

/** Others are no content to open. */
const shown: ReadonlySet<TileType> = new Set([
  'workout',
  'customWorkout',
  'program',
  'dailyLiftWorkout',
]);

/** Nobody can tell what it is, or where it leads. */
const isStray = ({ type, workoutId, programId, infoVidId }: Tile): boolean =>
  type === 'other' ||
  (shown.has(type) && type !== 'dailyLiftWorkout' && !(workoutId ?? programId ?? infoVidId));

/** What can be opened of a group. A developer hears of what should be. */
function useShownTiles({ title, tiles }: TileGroup): readonly Tile[] {
  const strays = tiles.filter(isStray).length;
  useEffect(() => {
    if (strays > 0) reportCaughtError(new Error(`${strays} tiles of "${title}" lead nowhere`));
  }, [strays, title]);
  return tiles.filter((tile) => shown.has(tile.type) && !isStray(tile));
}

/** More of a group than its row has. What the member has saved comes as a whole. */
function groupPages(
  group: TileGroup,
  searchText: string | undefined,
): Pick<TileRowProps, 'groupId' | 'loadPage'> {
  const { id, type, filterItemId } = group;
  if (type === 'favorites') return { groupId: id };
  const ids = group.filterItemIds ?? (filterItemId === undefined ? undefined : [filterItemId]);
  const endpoint = type === 'programs' ? endpoints.programFilter : endpoints.workoutFilter;
  const loadPage = offsetPages((_headers, { offset, limit }) =>
    apiRequest(endpoint, { query: { searchText, ids, offset, limit, tileGroupId: id } }),
  );
  return { groupId: overflowKey(id, searchText), loadPage };
}

function GroupRow({ group, searchText, breadcrumbs }: GroupRowProps) {
  const { title, type, description } = group;
  const tiles = useShownTiles(group);
  if (tiles.length === 0) return undefined;
  const isBanner = type === 'banner';
  const total = group.total ?? tiles.length;
  const key = inTestKey(title);
  const row = (
    <TileRow
      title={title}
      tiles={tiles}
      total={total}
      {...groupPages(group, searchText)}
      breadcrumbs={breadcrumbs}
      searchText={searchText}
      isDescribed={isBanner}
      testKey={`e2e:workout-card-${key}-slider`}
    />
  );
  if (!isBanner)
    return (
      <Section title={title} count={total}>
        {row}
      </Section>
    );
  return (
    <section aria-label={title} data-testid={`e2e:${key}-row`} className={css.banner}>
      <h2 className={css.title}>{title}</h2>
      {description && description !== title && (
        <p data-testid={`e2e:${key}-description`} className={css.description}>
          {description}
        </p>
      )}
      {row}
    </section>
  );
}

/** A group may come without anything in it. */
export const isFilled = ({ tiles, articles = [] }: TileGroup): boolean =>
  tiles.length > 0 || articles.length > 0;

interface TileGroupRowsProps {
  readonly groups: readonly TileGroup[];
  /** The page that they stand on, for analytics. */
  readonly fromWherePage: string;
  /** Ends the names of rows that have the same ones elsewhere, for analytics. */
  readonly rowNote?: string | undefined;
  /** What they were found with. */
  readonly searchText?: string | undefined;
  /** Draws what is no group of tiles: articles. */
  readonly drawOther?: ((group: TileGroup) => ReactNode) | undefined;
}

/** So many fill the first screen. */
const FIRST_ROWS = 3;

/** Row by row what the cloud recommends, each with its heading. */
export function TileGroupRows({
  groups,
  fromWherePage,
  rowNote = '',
  searchText,
  drawOther,
}: TileGroupRowsProps) {
  const hasBegun = useDeferredValue(true, false); // what is out of sight doesn't delay the first
  return groups
    .filter(isFilled)
    .slice(0, hasBegun ? undefined : FIRST_ROWS)
    .map((group, at) => {
      if (group.type === 'articles')
        return <Fragment key={group.id}>{drawOther?.(group)}</Fragment>;
      const isSpotlight = group.title.toLowerCase().includes('spotlight');
      return (
        <GroupRow
          key={group.id}
          group={group}
          searchText={searchText}
          breadcrumbs={{
            fromWhereTab: commonTexts.explore,
            fromWherePage,
            fromWhereRow: isSpotlight ? 'Spotlight Row' : group.title + rowNote,
            fromWhereRowNumber: at + 1,
          }}
        />
      );
    });
}
