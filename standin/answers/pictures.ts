import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import { drawPicture } from '../drawing/drawPicture.ts';
import type { Catalogue } from '../worlds/catalogue/catalogue.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound } from './row.ts';

const asset: Endpoint = { service: 'wexal', path: '/assets/{asset_id}' };
const USUAL_WIDTH = 640;

/**
 * Returns the requested size. If the width or height is missing, it is calculated from the default
 * aspect ratio.
 */
function sizeAsked({ query }: Call) {
  const shape = query.get('style') === 'portrait' ? 3 / 4 : 16 / 9;
  const width = Number(query.get('width') ?? 0);
  const height = Number(query.get('height') ?? 0);
  return {
    width: Math.round(width || height * shape || USUAL_WIDTH),
    height: Math.round(height || (width || USUAL_WIDTH) / shape),
  };
}

/**
 * Returns the title of the movement or workout to which the image belongs. Many ids don't describe
 * the image.
 */
const titleOf = (id: string, catalogue: Catalogue): string | undefined =>
  catalogue.movement(id.replace(/^movement-/, ''))?.name ??
  catalogue.workout(id.replace(/^workout-/, ''))?.title;

const draw = (id: string, call: Call, size = sizeAsked(call)): Answer => ({
  file: {
    type: 'image/svg+xml',
    content: drawPicture(id, size, titleOf(id, call.world.catalogue)),
  },
  headers: { 'Cache-Control': 'private, max-age=3600' },
});

/** Returns the member's photo. Some members have none. */
const drawMember = (call: Call): Answer =>
  call.owner.hasPhoto ? draw(`member-${call.owner.userInfo.id}`, call) : notFound;

function drawFriend(call: Call): Answer {
  const members = [...call.world.members.values()];
  const friend = members.find(({ social }) => social.facebookId === call.params['id']);
  const size = { width: 200, height: 200 };
  return friend ? draw(`member-${friend.userInfo.id}`, call, size) : notFound;
}

export const pictureAnswers = [
  // Pages before sign-in contain images, too.
  { ...answer(asset, 'get', (call) => draw(call.params['asset_id']!, call)), open: true },
  { ...answer(endpoints.facebookPicture, 'get', drawFriend), open: true },
  answer(endpoints.profileImage, 'get', drawMember),
  answer(endpoints.profileImageCDN, 'get', drawMember),
  answer(endpoints.profileImage, 'delete', ({ member }) => {
    if (!member.hasPhoto) return notFound;
    member.hasPhoto = false;
    return done;
  }),
];
