import type { AppState } from '#models/AppState.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { recommendationGroupIds } from '#models/catalogue/tileGroupIds.ts';
import { removeWhere } from './lists.ts';
import { setEntryAsLatest } from './maps.ts';

/** Ids of the tile groups that keep the order of the server. */
const APPEND_ONLY = new Set<string>(recommendationGroupIds);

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
function compareTiles(a: Tile, b: Tile): number {
  if (a.publishedAt !== undefined || b.publishedAt !== undefined)
    return (b.publishedAt ?? -Infinity) - (a.publishedAt ?? -Infinity);
  const [titleA = '', titleB = ''] = [a.title, b.title];
  return titleA < titleB ? -1 : Number(titleA > titleB);
}

function mergePage(
  groupId: string,
  loaded: readonly Tile[] | undefined,
  page: readonly Tile[],
  offset: number,
): readonly Tile[] {
  const keepsOrder = APPEND_ONLY.has(groupId);
  if (offset === 0) return keepsOrder ? page : page.toSorted(compareTiles);
  if (!loaded) return page;
  if (keepsOrder) return [...loaded, ...removeWhere(page, isAmong(loaded))];
  return [...removeWhere(loaded, isAmong(page)), ...page].toSorted(compareTiles);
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
  return { overflowTiles: setEntryAsLatest(overflowTiles, key, merged) };
}
