import { useEffect } from 'react';
import { sharedState } from '#store/sharedState.ts';
import { startSpan } from '#telemetry/spans.ts';
import { screenWide } from '../imageSpec.ts';
import { releasePicture, takePicture } from '../pictures.ts';
import { generatePalette } from './generatePalette.ts';
import { cssColor } from './labColor.ts';

interface DominantColors {
  /** By the picture's id. */
  readonly colors: Readonly<Record<string, string>>;
}

const dominantColors = sharedState({ colors: {} } as DominantColors, {
  colorFound: ({ colors }, { assetId, color }: { assetId: string; color: string }) => ({
    colors: { ...colors, [assetId]: color },
  }),
});

/** Finds the colour that most of a picture has, once. One that can't be had stays without. */
export async function cacheDominantColorOf16x9Asset(assetId: string): Promise<void> {
  if (assetId in dominantColors.read().colors) return;
  const picture = takePicture(screenWide(assetId));
  try {
    const image = await picture.loading;
    const endSpan = startSpan('loadPaletteGeneratorFromImage');
    const [dominant] = await generatePalette(image, { isFiltered: false }).finally(endSpan);
    if (dominant) dominantColors.actions.colorFound({ assetId, color: cssColor(dominant.color) });
  } catch {
    // the ground behind the picture does
  } finally {
    releasePicture(picture);
  }
}

export function useDominantColor(assetId: string | undefined): string | undefined {
  useEffect(() => {
    if (assetId !== undefined) void cacheDominantColorOf16x9Asset(assetId);
  }, [assetId]);
  return dominantColors.use(({ colors }) => (assetId === undefined ? undefined : colors[assetId]));
}
