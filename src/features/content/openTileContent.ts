import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { unlockAutoplay } from '#host/unlockAutoplay.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import type { InfoVidPlayerExtra } from '#models/navigation/extras.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

interface Playing extends Omit<InfoVidPlayerExtra, 'videos'> {
  readonly showOnlyRewindButtons?: boolean;
  readonly fromWhere?: string;
}

/** Plays videos one after the other. Shows a message if there is no connection. */
export const openInfoVideoPlayer = (
  videos: readonly InfoVidTile[],
  { showOnlyRewindButtons, fromWhere, ...extra }: Playing = {},
): void => {
  unlockAutoplay();
  runWhenOnline(() =>
    goTo('infoVidPlayer', { showOnlyRewindButtons, fromWhere, extra: { videos, ...extra } }),
  );
};

const tileToInfoVidTile = ({ infoVidId = '', title = '', duration = 0, ...tile }: Tile) =>
  InfoVidTile.make({
    resourceId: '',
    infoVidId,
    title,
    duration,
    assetId: tile.assetId,
    trainingTypeIds: tile.trainingTypeIds,
  });

interface Opening {
  readonly fromWhere?: string | undefined;
  readonly fullScreenDialog: boolean;
  readonly heroTag?: string | undefined;
  readonly extra: {
    readonly breadcrumbs?: EventBreadcrumbs | undefined;
    readonly hasHeroTag: boolean;
  };
}

/** The location of a tile in a list. */
export interface TilePlace {
  /** Title of the row or list. */
  readonly fromWhere?: string | undefined;
  /** Name of the page, if it has several rows. */
  readonly fromWherePage?: string | undefined;
  readonly breadcrumbs?: EventBreadcrumbs | undefined;
  /** Position in the list, starting with 1. */
  readonly position: number;
  readonly total: number;
  /** All tiles of the list. After a video, the next ones play. */
  readonly tiles?: readonly Tile[] | undefined;
  /** The search text that has found the list. */
  readonly searchText?: string | undefined;
  /**
   * Opens a workout of a program in the list of the program's workouts, instead of on its own page.
   */
  readonly isProgramOpened?: boolean | undefined;
  /** Tag of the image for the transition to the new page. */
  readonly heroTag?: string | undefined;
}

/** Opens a workout, which can belong to a program. */
function openWorkout(
  tile: Tile,
  workoutId: string,
  { isProgramOpened, fromWhere, fromWherePage }: TilePlace,
  opening: Opening,
) {
  const { programId, programWorkoutsData: program } = tile;
  if (isProgramOpened && programId !== undefined && program?.workoutNumber !== undefined)
    return goTo('detailsWorkouts', {
      ...opening,
      programId,
      index: program.workoutNumber - 1,
      programName: program.programName,
      totalWorkouts: (program.weeks ?? 0) * (program.workoutsPerWeek ?? 0),
      isAdjustable: program.isAdjustable,
    });
  goTo('workoutDetails', {
    ...opening,
    workoutId,
    programId,
    programWorkoutId: program?.programWorkoutId,
    fromWhere,
    fromWherePage,
    fromWhereSubPage: fromWherePage && fromWhere,
  });
}

/** Opens the page of a tile: a video, a program or a workout. */
export function openTileContent(tile: Tile, place: TilePlace): void {
  const { type, infoVidId, programId, workoutId, title } = tile;
  if (place.searchText)
    logAnalyticsEvent('searchResultSelected', {
      query: place.searchText,
      name_of_item_selected: title,
    });
  const breadcrumbs = place.breadcrumbs && {
    ...place.breadcrumbs,
    fromWhereRankWithinRow: place.position,
    numDisplayed: place.total,
  };
  const opening = {
    fromWhere: place.fromWherePage ?? place.fromWhere,
    fullScreenDialog: true,
    heroTag: place.heroTag,
    extra: { breadcrumbs, tile, hasHeroTag: place.heroTag !== undefined },
  };
  if (type === 'dailyLiftWorkout') goTo('dailyLiftScreen', { workoutId, extra: breadcrumbs });
  else if (infoVidId !== undefined)
    openInfoVideoPlayer((place.tiles?.slice(place.position - 1) ?? [tile]).map(tileToInfoVidTile));
  else if (workoutId !== undefined) openWorkout(tile, workoutId, place, opening);
  else if (programId !== undefined) goTo('programDetails', { programId, ...opening });
  else reportCaughtError(new Error(`Can't open a tile of type ${type}`));
}
