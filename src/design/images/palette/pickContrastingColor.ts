/*
 * Picks a glow color from the filtered palette of an image. The swatches arrive with the most
 * common first, so each search returns the most common match.
 */
import { startSpan } from '#telemetry/spans.ts';
import type { DrawnImage } from './generatePalette.ts';
import { generatePalette } from './generatePalette.ts';
import type { Rgb } from './labColor.ts';
import { cssColor, isNearBlack } from './labColor.ts';
import type { Swatch } from './palette.ts';
import { hslOf } from './palette.ts';

const GRAY: Rgb = [128, 128, 128];

function isVivid({ color }: Swatch): boolean {
  const { saturation, lightness } = hslOf(color);
  return saturation >= 0.35 && lightness >= 0.3 && lightness <= 0.7;
}

/** Returns a color of the image that stands out from black, or gray if there is none. */
export async function pickContrastingColor(image: DrawnImage): Promise<string> {
  // The span ends through `finally`, so it also closes when the palette fails and the rejection
  // goes on to the caller.
  const endSpan = startSpan('loadPaletteGeneratorFromImage');
  const swatches = await generatePalette(image).finally(endSpan);
  // A vivid color wins even over a more common dull one. An empty palette finds nothing and leads
  // to gray.
  const found = swatches.find(isVivid) ?? swatches.find(({ color }) => !isNearBlack(color));
  return cssColor(found?.color ?? GRAY);
}
