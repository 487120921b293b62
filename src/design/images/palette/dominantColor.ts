import { useEffect } from 'react';
import { createSharedStore } from '#store/sharedState.ts';
import { startSpan } from '#telemetry/spans.ts';
import { screenWide } from '../imageSpec.ts';
import { acquireImage, releaseImage } from '../loadedImages.ts';
import type { DrawnImage } from './generatePalette.ts';
import { generatePalette } from './generatePalette.ts';
import { cssColor } from './labColor.ts';
import { pickContrastingColor } from './pickContrastingColor.ts';

interface PictureColors {
  /** Colors by the id of their image. */
  readonly colors: Readonly<Record<string, string>>;
}

const pictureColors = createSharedStore({ colors: {} } as PictureColors, {
  colorFound: ({ colors }, { assetId, color }: { assetId: string; color: string }) => ({
    colors: { ...colors, [assetId]: color },
  }),
});

type FindColor = (image: DrawnImage) => Promise<string | undefined>;

/** Finds a color of an image and stores it, unless it is already known. */
async function cacheColor(assetId: string, find: FindColor): Promise<void> {
  if (assetId in pictureColors.read().colors) return;
  const loadedImage = acquireImage(screenWide(assetId));
  try {
    const color = await find(await loadedImage.loading);
    if (color !== undefined) pictureColors.actions.colorFound({ assetId, color });
  } catch {
    // without a color, the default background stays
  } finally {
    releaseImage(loadedImage);
  }
}

function useColor(assetId: string | undefined, find: FindColor): string | undefined {
  useEffect(() => {
    if (assetId !== undefined) void cacheColor(assetId, find);
  }, [assetId, find]);
  return pictureColors.use(({ colors }) => (assetId === undefined ? undefined : colors[assetId]));
}

async function findDominantColor(image: DrawnImage): Promise<string | undefined> {
  const endSpan = startSpan('loadPaletteGeneratorFromImage');
  const [dominant] = await generatePalette(image, { isFiltered: false }).finally(endSpan);
  return dominant && cssColor(dominant.color);
}

export const cacheDominantColorOf16x9Asset = (assetId: string): Promise<void> =>
  cacheColor(assetId, findDominantColor);

/**
 * Returns the most common color of an image, for the background behind it. Undefined while it
 * loads.
 */
export const useDominantColor = (assetId: string | undefined) =>
  useColor(assetId, findDominantColor);

/**
 * Returns a color of an image that stands out from black, for a glow around it. Undefined while it
 * loads.
 */
export const useContrastingColor = (assetId: string | undefined) =>
  useColor(assetId, pickContrastingColor);
