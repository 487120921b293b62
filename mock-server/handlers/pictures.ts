import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Catalogue } from '../data/catalogue/catalogue.ts';
import { drawPicture } from '../drawing/drawPicture.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, noContent, notFound } from './handler.ts';

const asset: Endpoint = { service: 'wexal', path: '/assets/{asset_id}' };
const USUAL_WIDTH = 640;

/**
 * Returns the requested size. If the width or height is missing, it is calculated from the default
 * aspect ratio.
 */
function requestedSize({ query }: MockRequest) {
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

const draw = (id: string, request: MockRequest, size = requestedSize(request)): MockResponse => ({
  file: {
    type: 'image/svg+xml',
    content: drawPicture(id, size, titleOf(id, request.db.catalogue)),
  },
  headers: { 'Cache-Control': 'private, max-age=3600' },
});

/** Returns the member's photo. Some members have none. */
const drawMember = (request: MockRequest): MockResponse =>
  request.owner.hasPhoto ? draw(`member-${request.owner.userInfo.id}`, request) : notFound;

function drawFriend(request: MockRequest): MockResponse {
  const members = [...request.db.members.values()];
  const friend = members.find(({ social }) => social.facebookId === request.params['id']);
  const size = { width: 200, height: 200 };
  return friend ? draw(`member-${friend.userInfo.id}`, request, size) : notFound;
}

export const pictureHandlers = [
  // Pages before sign-in contain images, too.
  { ...handler(asset, 'get', (request) => draw(request.params['asset_id']!, request)), open: true },
  { ...handler(endpoints.facebookPicture, 'get', drawFriend), open: true },
  handler(endpoints.profileImage, 'get', drawMember),
  handler(endpoints.profileImageCDN, 'get', drawMember),
  handler(endpoints.profileImage, 'delete', ({ member }) => {
    if (!member.hasPhoto) return notFound;
    member.hasPhoto = false;
    return noContent;
  }),
];
