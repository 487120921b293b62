/*
 * Stores introduction videos, lists of video tiles and the watched mark. The query of a request,
 * not its response, decides which fields are filled, and one response can fill several. Golf tips
 * are also converted to general tiles, so that they fit into the overflow lists that workouts and
 * programs use. Posting to the history endpoint marks a stored video as completed without loading
 * the list again.
 */
import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { InfoVid, InfoVidTile } from '#models/catalogue/infoVid.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { change } from '#models/kernel/record.ts';
import { replaceFirst } from '#store/changes/lists.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { contentOf } from '#store/changes/overflowTiles.ts';
import { endpoints } from '../endpoints.ts';
import { isFirstPage, putPage } from './pages.ts';
import { firstId, hasQuery, hasQueryFlag, pathParam, queryParam, toInteger } from './parts.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on } from './rows.ts';

/**
 * A key in `overflowTiles`, which also holds golf workouts, coach lists and tile groups. It must
 * differ from all their keys, or the lists would mix.
 */
const GOLF_PRO_TIPS = 'unique-id-specific-for-golf-pro-tips';

/** Stores the introduction of a coach, a training type, or both. */
const infoVid: ResponseReducer = (state, exchange) => {
  // The same video is stored under each id that the query names. With neither id, the state
  // doesn't change.
  const video = InfoVid.read(exchange.response.body);
  const coachId = queryParam(exchange, 'coachId');
  const trainingTypeId = queryParam(exchange, 'trainingTypeId');
  return {
    ...(coachId !== undefined && {
      coachInfoVids: setEntryAsLatest(state.coachInfoVids, coachId, video),
    }),
    ...(trainingTypeId !== undefined && {
      trainingTypeInfoVids: setEntryAsLatest(state.trainingTypeInfoVids, trainingTypeId, video),
    }),
  };
};

/** Converts an info video to a tile, for lists of workouts and programs. */
export const infoVidTileAsTile = (video: InfoVidTile): Tile =>
  Tile.make({
    type: 'infoVid',
    infoVidId: video.infoVidId,
    title: video.title,
    duration: video.duration,
    assetId: video.assetId,
    trainingTypeIds: video.trainingTypeIds,
    mobileFriendly: true,
  });

/**
 * Every page goes to the overflow list, but only the first one sets the short list and its total.
 * Otherwise a later page would replace the first tips with further ones.
 */
function golfProTips(
  state: AppState,
  exchange: ApiSuccess,
  videos: readonly InfoVidTile[],
): Partial<AppState> {
  // `contentOf` and the overflow lists work on tiles, so the videos are converted before they are
  // stored.
  const tiles = videos.map(infoVidTileAsTile);
  return {
    overflowTiles: putPage(state.overflowTiles, GOLF_PRO_TIPS, tiles, {
      exchange,
      keyOf: contentOf,
    }),
    ...(isFirstPage(exchange) && {
      exploreOnTheGoGolfProTips: tiles,
      exploreOnTheGoGolfProTipsTotal: toInteger(exchange.response.headers['pg-total']) ?? 0,
    }),
  };
}

/** Stores info videos for the parts of the app that the query of the request names. */
const infoVidTiles: ResponseReducer = (state, exchange) => {
  // The three conditions below are independent. The first checks the value of a flag, while the
  // other two only ask whether the key is in the query.
  const videos = sparseList(InfoVidTile).read(exchange.response.body);
  return {
    ...(hasQueryFlag(exchange, 'forWexal101') && { wexal101InfoVidTiles: videos }),
    ...(hasQuery(exchange, 'forProTips') && {
      trainingTypeProTips: putPage(state.trainingTypeProTips, firstId(exchange), videos, {
        exchange,
        // These entries stay info videos and aren't converted to tiles, so they are identified by
        // their own id instead of `contentOf`.
        keyOf: ({ infoVidId }) => infoVidId,
      }),
    }),
    ...(hasQuery(exchange, 'forExploreOnTheGoGolfProTips') && golfProTips(state, exchange, videos)),
  };
};

/**
 * Only the Wexal 101 list is updated. If it isn't loaded or doesn't contain the video, nothing
 * changes.
 */
const watched: ResponseReducer = ({ wexal101InfoVidTiles }, { request }) => {
  // Used twice, to find the video and to replace it, so both steps pick the same entry.
  const isIt = (video: InfoVidTile) => video.infoVidId === pathParam(request, 'infoVidId');
  const video = wexal101InfoVidTiles?.find(isIt);
  if (!wexal101InfoVidTiles || !video) return {};
  // Makes a changed record and puts it into a new list, so that the stored state isn't modified in
  // place.
  const seen = change(video, { completed: true });
  return { wexal101InfoVidTiles: replaceFirst(wexal101InfoVidTiles, isIt, seen) };
};

/**
 * The history row is limited to posts, since only a post means that the member has watched the
 * video.
 */
export const infoVidRows = [
  on(endpoints.infoVid, infoVid),
  on(endpoints.infoVidTiles, infoVidTiles),
  on(endpoints.infoVidHistory, watched, 'post'),
];
