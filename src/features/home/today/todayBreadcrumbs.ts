import type { DailySchedule } from '#models/schedule/calendar.ts';
import { isCompletedTileKind } from '#models/schedule/scheduleTiles.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';

type Row = 'Planned' | 'Completed' | 'Razar Ozav' | `Recommended - ${string}`;

/** Returns the breadcrumbs for taps in the today area, for analytics. */
export const todayBreadcrumbs = (row: Row, place?: EventBreadcrumbs): EventBreadcrumbs => ({
  fromWhereTab: 'Home',
  fromWherePage: 'Home',
  fromWhereRow: `Today Tile - ${row}`,
  ...place,
});

/** Like `todayBreadcrumbs`, with the position of the tile in its day. */
export function placedBreadcrumbs({ recommendationType, tiles }: DailySchedule, index: number) {
  const isCompleted = tiles[index] !== undefined && isCompletedTileKind(tiles[index]);
  const recommended = recommendationType?.replace(/^./, (letter) => letter.toUpperCase());
  const planned: Row = recommended ? `Recommended - ${recommended}` : 'Planned';
  return todayBreadcrumbs(isCompleted ? 'Completed' : planned, {
    fromWhereRankWithinRow: index + 1,
    numDisplayed: tiles.length,
  });
}
