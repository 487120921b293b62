import { buildRequestUrl } from '#api/request/requestUrl.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Size } from '#models/size.ts';

const asset: Endpoint = { service: 'wexal', path: '/assets/{asset_id}' };

/** What the cloud shall cut the picture to: as many pixels as the screen has in its place. */
function cutOf({ width, height }: Size): Readonly<Record<string, string>> {
  const cut = {
    height: String(Math.round(height * devicePixelRatio)),
    width: String(Math.round(width * devicePixelRatio)),
  };
  return width < height ? { ...cut, style: 'portrait' } : cut;
}

export const assetImageUrl = (assetId: string, size: Size): string =>
  buildRequestUrl({
    method: 'get',
    endpoint: asset,
    params: { asset_id: assetId },
    query: cutOf(size),
  });

/** The cloud reads the size here as well as in the address. */
export const assetRequestHeaders = (
  size: Size,
  token: string,
): Readonly<Record<string, string>> => ({
  ...cutOf(size),
  Authorization: `Bearer ${token}`,
});
