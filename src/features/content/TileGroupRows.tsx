import type { ReactNode } from 'react';
import { Fragment, useDeferredValue, useEffect } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { Section } from '#design/screen/Section.tsx';
import { slugify } from '#design/testKey.ts';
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

/** Types that can be opened. Others are hidden. */
const shown: ReadonlySet<TileType> = new Set([
  'workout',
  'customWorkout',
  'program',
  'dailyLiftWorkout',
]);

/** True if the type is unknown or the id is missing, so the tile can't be opened. */
const isInvalid = ({ type, workoutId, programId, infoVidId }: Tile): boolean =>
  type === 'other' ||
  (shown.has(type) && type !== 'dailyLiftWorkout' && !(workoutId ?? programId ?? infoVidId));

/** Returns the tiles of a group that can be opened. Reports invalid ones. */
function useShownTiles({ title, tiles }: TileGroup): readonly Tile[] {
  const invalidCount = tiles.filter(isInvalid).length;
  useEffect(() => {
    if (invalidCount > 0)
      reportCaughtError(
        new Error(`${invalidCount} tiles of "${title}" have no id or an unknown type`),
      );
  }, [invalidCount, title]);
  return tiles.filter((tile) => shown.has(tile.type) && !isInvalid(tile));
}

/**
 * Returns the props of `TileRow` for loading the rest of a group. Saved items need no `loadPage`,
 * because all of them are in the group.
 */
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
  const key = slugify(title);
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

/** True if the group has content. The server also returns empty groups. */
export const isFilled = ({ tiles, articles = [] }: TileGroup): boolean =>
  tiles.length > 0 || articles.length > 0;

interface TileGroupRowsProps {
  readonly groups: readonly TileGroup[];
  /** Name of the page, for analytics. */
  readonly fromWherePage: string;
  /**
   * Suffix for the names of the rows, for analytics. Distinguishes them from equal names on other
   * pages.
   */
  readonly rowNote?: string | undefined;
  /** The search text that has found the groups. */
  readonly searchText?: string | undefined;
  /** Renders groups without tiles, which contain articles. */
  readonly renderOther?: ((group: TileGroup) => ReactNode) | undefined;
}

/** Number of rows that fill the first screen. */
const FIRST_ROWS = 3;

/** Shows the groups that the server recommends, each in a row with a heading. */
export function TileGroupRows({
  groups,
  fromWherePage,
  rowNote = '',
  searchText,
  renderOther,
}: TileGroupRowsProps) {
  const hasStarted = useDeferredValue(true, false); // renders the first rows before the others
  return groups
    .filter(isFilled)
    .slice(0, hasStarted ? undefined : FIRST_ROWS)
    .map((group, index) => {
      if (group.type === 'articles')
        return <Fragment key={group.id}>{renderOther?.(group)}</Fragment>;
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
            fromWhereRowNumber: index + 1,
          }}
        />
      );
    });
}
