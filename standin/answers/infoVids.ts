/*
 * Answers requests about info videos from one shared list: tiles filtered by group, a single
 * video, and the workouts offered after it. Posting to a video's history adds its id to the
 * member's watched set, and the tile list reads the same set to mark videos as completed, so a
 * post shows in the next listing.
 */
import { endpoints } from '#api/endpoints.ts';
import { InfoVid, InfoVidTile } from '#models/catalogue/infoVid.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { infoVids, lengthOf } from '../worlds/catalogue/infoVids.ts';
import { page } from './paging.ts';
import type { Call } from './row.ts';
import { answer, done, notFound, say, sayAll } from './row.ts';
import { tileGroup, workoutTile } from './tiles.ts';

const ANKLE_STRAPS = 'b0567eb3-e040-4a2f-8c58-3a32c04c8256';

function listTiles(call: Call) {
  const ids = call.query.getAll('ids');
  // One shared group is enough for a match. A video without groupIds is never listed, and a
  // request without ids gets an empty page.
  const wanted = infoVids.filter(({ groupIds = [] }) => groupIds.some((id) => ids.includes(id)));
  return page(
    call,
    InfoVidTile,
    wanted.map((infoVid) =>
      InfoVidTile.make({
        resourceId: infoVid.id,
        infoVidId: infoVid.id,
        title: infoVid.title,
        assetId: infoVid.assetId,
        duration: lengthOf(infoVid),
        level: 'all',
        completed: call.member.watchedInfoVids.has(infoVid.id),
        trainingTypeIds: infoVid.trainingTypeIds,
      }),
    ),
  );
}

export const infoVidAnswers = [
  answer(endpoints.infoVidTiles, 'get', listTiles),
  answer(endpoints.infoVid, 'get', ({ params }) => {
    const infoVid = infoVids.find(({ id }) => id === params['infoVidId']);
    return infoVid ? say(InfoVid, infoVid) : notFound;
  }),
  answer(endpoints.infoVidHistory, 'post', ({ member, params }) => {
    member.watchedInfoVids.add(params['infoVidId']!);
    return done;
  }),
  // Workouts that need an accessory are shown after the video about it.
  answer(endpoints.infoVidContentGroupTiles, 'get', ({ world: { catalogue }, params }) => {
    // Only this one id selects the straps. Any other id falls through to 'kestrune', so the
    // handler has no notFound case.
    const accessory = params['infoVidId'] === ANKLE_STRAPS ? 'ankleStraps' : 'kestrune';
    const tiles = catalogue.workouts
      .map((workout) => workoutTile(catalogue, workout))
      .filter((tile) => tile.accessories?.includes(accessory));
    return sayAll(TileGroup, [tileGroup('workouts', `with-${accessory}`, 'Try It Out', tiles)]);
  }),
];
