import { buildRequestUrl } from '#api/request/requestUrl.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Size } from '#models/size.ts';
import { screenWidth } from '../measure/screenWidth.ts';

/** A picture of the cloud, as large as its place, in CSS pixels. */
export interface ImageSpec extends Size {
  readonly assetId: string;
}

const asset: Endpoint = { service: 'wexal', path: '/assets/{asset_id}' };

/** From edge to edge, in the usual shape. */
export const screenWide = (assetId: string): ImageSpec => ({
  assetId,
  width: screenWidth(),
  height: screenWidth() / (16 / 9),
});

/** What the cloud shall cut the picture to: as many pixels as the screen has in its place. */
const cutOf = ({ width, height }: Size, hasDefault: boolean): Readonly<Record<string, string>> => ({
  ...(height > 0 && { height: String(Math.round(height * devicePixelRatio)) }),
  ...(width > 0 && { width: String(Math.round(width * devicePixelRatio)) }),
  ...(hasDefault ? { style: 'default' } : width < height && { style: 'portrait' }),
});

export const assetImageUrl = (spec: ImageSpec): string =>
  buildRequestUrl({
    method: 'get',
    endpoint: asset,
    params: { asset_id: spec.assetId },
    query: cutOf(spec, spec.width === 0 && spec.height === 0),
  });

/** The cloud reads the size here as well as in the address, but not quite by the same rule. */
export const assetRequestHeaders = (
  spec: ImageSpec,
  token: string,
): Readonly<Record<string, string>> => ({
  ...cutOf(spec, spec.width <= 0 || spec.height <= 0),
  Authorization: `Bearer ${token}`,
});
