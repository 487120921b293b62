import { useEffect } from 'react';
import { sharedState } from '#store/sharedState.ts';
import { startSpan } from '#telemetry/spans.ts';
import { screenWide } from '../imageSpec.ts';
import { releasePicture, takePicture } from '../pictures.ts';
import type { DrawnImage } from './generatePalette.ts';
import { generatePalette } from './generatePalette.ts';
import { cssColor } from './labColor.ts';
import { pickContrastingColor } from './pickContrastingColor.ts';

interface PictureColors {
  /** By the picture's id. */
  readonly colors: Readonly<Record<string, string>>;
}

const pictureColors = sharedState({ colors: {} } as PictureColors, {
  colorFound: ({ colors }, { assetId, color }: { assetId: string; color: string }) => ({
    colors: { ...colors, [assetId]: color },
  }),
});

type FindColor = (image: DrawnImage) => Promise<string | undefined>;

/** Finds a colour of a picture, once. One that can't be had stays without. */
async function cacheColor(assetId: string, find: FindColor): Promise<void> {
  if (assetId in pictureColors.read().colors) return;
  const picture = takePicture(screenWide(assetId));
  try {
    const color = await find(await picture.loading);
    if (color !== undefined) pictureColors.actions.colorFound({ assetId, color });
  } catch {
    // the ground behind the picture does
  } finally {
    releasePicture(picture);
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

/** The colour that most of a picture has: for the ground behind it. */
export const useDominantColor = (assetId: string | undefined) =>
  useColor(assetId, findDominantColor);

/** A colour of a picture that stands out from black: for light around it. */
export const useContrastingColor = (assetId: string | undefined) =>
  useColor(assetId, pickContrastingColor);
