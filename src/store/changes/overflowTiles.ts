import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { without } from './lists.ts';
import { putLatest } from './maps.ts';

/** Ids of the tile groups that keep the order of the server. */
const APPEND_ONLY = new Set([
  'f9a17a94-b54e-4d95-acab-75cd60163a3e',
  '7f9a93ce-571d-4f47-9a48-495a832ba884',
  'b6dbc53c-4dc8-48d9-a58a-0f36e024b2bc',
  '07708748-eef5-4906-a1f3-deb493339245',
]);

/**
 * Returns the id of the content that a tile shows. Tiles without content are identified by their
 * title.
 */
export const contentOf = ({ workoutId, programId, infoVidId, title }: Tile): string | undefined =>
  workoutId ?? programId ?? infoVidId ?? title;

/**
 * Returns a function that finds tiles with the same content as one of these, or with a workout of
 * its program.
 */
function isAmong(tiles: readonly Tile[]): (tile: Tile) => boolean {
  const contents = new Set(tiles.map(contentOf));
  contents.delete(undefined);
  return (tile) => contents.has(contentOf(tile)) || contents.has(tile.programId);
}

/** Sorts by date, newest first. Tiles without a date follow, sorted by title. */
function compareTiles(one: Tile, other: Tile): number {
  if (one.publishedAt !== undefined || other.publishedAt !== undefined)
    return (other.publishedAt ?? -Infinity) - (one.publishedAt ?? -Infinity);
  const [title = '', otherTitle = ''] = [one.title, other.title];
  return title < otherTitle ? -1 : Number(title > otherTitle);
}

function mergePage(
  groupId: string,
  known: readonly Tile[] | undefined,
  page: readonly Tile[],
  offset: number,
): readonly Tile[] {
  const keepsOrder = APPEND_ONLY.has(groupId);
  if (offset === 0) return keepsOrder ? page : page.toSorted(compareTiles);
  if (!known) return page;
  if (keepsOrder) return [...known, ...without(page, isAmong(known))];
  return [...without(known, isAmong(page)), ...page].toSorted(compareTiles);
}

/** The key of a group in `overflowTiles`. The server uses the same group ids for every search. */
export const overflowKey = (groupId: string, searchText: string | undefined): string =>
  searchText ? `${groupId}  ${searchText}` : groupId;

/** Adds a page to the tiles of a group. A page at offset 0 replaces all tiles. */
export function mergeOverflowTiles(
  { overflowTiles }: AppState,
  groupId: string,
  page: readonly Tile[],
  offset: number,
  searchText?: string,
): Partial<AppState> {
  const key = overflowKey(groupId, searchText);
  const merged = mergePage(groupId, overflowTiles?.get(key), page, offset);
  return { overflowTiles: putLatest(overflowTiles, key, merged) };
}
