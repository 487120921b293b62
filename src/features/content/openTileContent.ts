import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';

/** The videos play one after the other. Without a connection the member learns why not. */
export const openInfoVideoPlayer = (videos: readonly InfoVidTile[]): void =>
  runWhenOnline(() => goTo('infoVidPlayer', { extra: { videos } }));

const tileToInfoVidTile = ({ infoVidId = '', title = '', duration = 0, ...tile }: Tile) =>
  InfoVidTile.make({
    resourceId: '',
    infoVidId,
    title,
    duration,
    assetId: tile.assetId,
    trainingTypeIds: tile.trainingTypeIds,
  });

/** Where among others a tile stands. */
export interface TilePlace {
  /** The title of its row or list. */
  readonly fromWhere?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** Its place in the list, from 1. */
  readonly position: number;
  readonly total: number;
}

/** Opens the page of a tile in a list: a video, a program or a workout. */
export function openTileContent(tile: Tile, place: TilePlace): void {
  const { type, infoVidId, programId, workoutId } = tile;
  const breadcrumbs = place.breadcrumbs && {
    ...place.breadcrumbs,
    fromWhereRankWithinRow: place.position,
    numDisplayed: place.total,
  };
  const opening = {
    fromWhere: place.fromWhere,
    fullScreenDialog: true,
    extra: { breadcrumbs, tile },
  };
  if (type === 'dailyLiftWorkout') goTo('dailyLiftScreen', { workoutId, extra: breadcrumbs });
  else if (infoVidId !== undefined) openInfoVideoPlayer([tileToInfoVidTile(tile)]);
  else if (programId !== undefined) goTo('programDetails', { programId, ...opening });
  else if (workoutId !== undefined) goTo('workoutDetails', { workoutId, ...opening });
}
