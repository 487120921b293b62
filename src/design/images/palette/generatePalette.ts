import { backgroundWorker } from '#host/backgroundWorker.ts';
import type { Swatch } from './palette.ts';
import { computePalette } from './palette.ts';

/**
 * An image that has already loaded. It is scaled down first, which doesn't change its main colors.
 */
export type DrawnImage = HTMLImageElement | HTMLCanvasElement | OffscreenCanvas | ImageBitmap;
const WIDTH = 64;

const worker = backgroundWorker(
  () =>
    new Worker(new URL('./palette.worker.ts', import.meta.url), {
      type: 'module',
      name: 'WexalPaletteGenerator',
    }),
  async () => ({ computePalette }),
);

interface Region {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

interface PaletteOptions {
  /** The part of the image to analyze, in pixels. Defaults to the whole image. */
  readonly region?: Region;
  readonly isFiltered?: boolean;
  readonly maximumColorCount?: number;
}

const wholeOf = (image: DrawnImage): Region =>
  image instanceof HTMLImageElement
    ? { x: 0, y: 0, width: image.naturalWidth, height: image.naturalHeight }
    : { x: 0, y: 0, width: image.width, height: image.height };

function pixelsOf(image: DrawnImage, { x, y, width, height }: Region): Uint8ClampedArray {
  const size = [WIDTH, Math.max(1, Math.round((WIDTH * height) / width))] as const;
  try {
    const context = new OffscreenCanvas(...size).getContext('2d', { willReadFrequently: true })!;
    context.drawImage(image, x, y, width, height, 0, 0, ...size);
    return context.getImageData(0, 0, ...size).data;
  } catch (cause) {
    throw new Error('Failed to convert image to UintList8', { cause });
  }
}

/**
 * Returns the colors of an image, the most common first. Runs in a worker, or in the page if the
 * worker fails.
 */
export async function generatePalette(
  image: DrawnImage,
  { region = wholeOf(image), isFiltered = true, maximumColorCount = 16 }: PaletteOptions = {},
): Promise<readonly Swatch[]> {
  const request = { pixels: pixelsOf(image, region), isFiltered, maximumColorCount };
  return worker.call('computePalette', request).catch(() => computePalette(request));
}
