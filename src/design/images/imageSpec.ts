import { buildRequestUrl } from '#api/request/requestUrl.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Size } from '#models/size.ts';
import { screenWidth } from '../measure/screenWidth.ts';

/** An image on the server, with the size of its element in CSS pixels. */
export interface ImageSpec extends Size {
  readonly assetId: string;
}

const asset: Endpoint = { service: 'wexal', path: '/assets/{asset_id}' };

/** Returns the spec of an image that is as wide as the screen, in 16:9. */
export const screenWide = (assetId: string): ImageSpec => ({
  assetId,
  width: screenWidth(),
  height: screenWidth() / (16 / 9),
});

/** Returns the parameters for the size in device pixels, to which the server crops the image. */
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

/**
 * The server also reads the size from the headers, where the rule for the default size is slightly
 * different.
 */
export const assetRequestHeaders = (
  spec: ImageSpec,
  token: string,
): Readonly<Record<string, string>> => ({
  ...cutOf(spec, spec.width <= 0 || spec.height <= 0),
  Authorization: `Bearer ${token}`,
});
