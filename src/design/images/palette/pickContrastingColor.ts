import { startSpan } from '#telemetry/spans.ts';
import type { DrawnImage } from './generatePalette.ts';
import { generatePalette } from './generatePalette.ts';
import type { Rgb } from './labColor.ts';
import { cssColor, isNearBlack } from './labColor.ts';
import type { Swatch } from './palette.ts';
import { hslOf } from './palette.ts';

const GREY: Rgb = [128, 128, 128];

/** The most colourful one that is neither dark nor pale. */
function vividColorOf(swatches: readonly Swatch[]): Rgb | undefined {
  const vivid = swatches
    .map(({ color }) => ({ color, ...hslOf(color) }))
    .filter(
      ({ saturation, lightness }) => saturation >= 0.35 && lightness >= 0.3 && lightness <= 0.7,
    );
  return vivid.toSorted((one, other) => other.saturation - one.saturation)[0]?.color;
}

/** A colour of the picture that stands out from black, or grey if it has none. */
export async function pickContrastingColor(image: DrawnImage): Promise<string> {
  const endSpan = startSpan('loadPaletteGeneratorFromImage');
  const swatches = await generatePalette(image).finally(endSpan);
  const bright = swatches.find(({ color }) => !isNearBlack(color));
  return cssColor(vividColorOf(swatches) ?? bright?.color ?? GREY);
}
