/*
 * Serves videos from the fixed `infoVids` list, as tiles of a group or one by one, along with
 * workouts that suit them. Posting to the history adds a video to the member's `watchedInfoVids`,
 * which the tiles read to mark it as completed.
 */
import { endpoints } from '#api/endpoints.ts';
import { InfoVid, InfoVidTile } from '#models/catalogue/infoVid.ts';
import { infoVidIds } from '#models/catalogue/infoVidIds.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { infoVids, lengthOf } from '../data/catalogue/infoVids.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, noContent, notFound } from './handler.ts';
import { page } from './paging.ts';
import { tileGroup, workoutTile } from './tiles.ts';

function listTiles(request: MockRequest) {
  const ids = request.query.getAll('ids');
  // One shared group is enough, and a video in several requested groups is still listed once.
  // Without any `ids`, nothing matches.
  const wanted = infoVids.filter(({ groupIds = [] }) => groupIds.some((id) => ids.includes(id)));
  return page(
    request,
    InfoVidTile,
    wanted.map((infoVid) =>
      InfoVidTile.make({
        resourceId: infoVid.id,
        infoVidId: infoVid.id,
        title: infoVid.title,
        assetId: infoVid.assetId,
        duration: lengthOf(infoVid),
        level: 'all',
        completed: request.member.watchedInfoVids.has(infoVid.id),
        trainingTypeIds: infoVid.trainingTypeIds,
      }),
    ),
  );
}

export const infoVidHandlers = [
  handler(endpoints.infoVidTiles, 'get', listTiles),
  handler(endpoints.infoVid, 'get', ({ params }) => {
    const infoVid = infoVids.find(({ id }) => id === params['infoVidId']);
    return infoVid ? jsonResponse(InfoVid, infoVid) : notFound;
  }),
  handler(endpoints.infoVidHistory, 'post', ({ member, params }) => {
    member.watchedInfoVids.add(params['infoVidId']!);
    return noContent;
  }),
  // Workouts that need an accessory are shown after the video about it.
  handler(endpoints.infoVidContentGroupTiles, 'get', ({ db: { catalogue }, params }) => {
    // Every id except that of the ankle straps video selects the other accessory, so an unknown id
    // also gets a group of tiles.
    const accessory = params['infoVidId'] === infoVidIds.ankleStraps ? 'ankleStraps' : 'kestrune';
    // Tiles without a list of accessories are dropped, because the optional call gives undefined.
    const tiles = catalogue.workouts
      .map((workout) => workoutTile(catalogue, workout))
      .filter((tile) => tile.accessories?.includes(accessory));
    return jsonListResponse(TileGroup, [
      tileGroup('workouts', `with-${accessory}`, 'Try It Out', tiles),
    ]);
  }),
];
