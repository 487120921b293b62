import type { Rgb } from './labColor.ts';

/** A color and the number of its pixels. */
export interface Swatch {
  readonly color: Rgb;
  readonly population: number;
}

interface PaletteRequest {
  /** Four bytes for each pixel: red, green, blue, alpha. */
  readonly pixels: Uint8ClampedArray;
  readonly maximumColorCount: number;
  /**
   * Skips colors that many images have in common: white, black, and the pale tones of skin and
   * wood.
   */
  readonly isFiltered: boolean;
}

interface Hsl {
  readonly hue: number;
  readonly saturation: number;
  readonly lightness: number;
}

export function hslOf([red, green, blue]: Rgb): Hsl {
  const max = Math.max(red, green, blue);
  const range = max - Math.min(red, green, blue);
  const lightness = (max - range / 2) / 255;
  if (range === 0) return { hue: 0, saturation: 0, lightness };
  const sixths = {
    [blue]: 4 + (red - green) / range,
    [green]: 2 + (blue - red) / range,
    [red]: (6 + (green - blue) / range) % 6,
  };
  const saturation = range / 255 / (1 - Math.abs(2 * lightness - 1));
  return { hue: 60 * sixths[max]!, saturation, lightness };
}

function isNearlyColorless(color: Rgb): boolean {
  const { hue, saturation, lightness } = hslOf(color);
  const isPale = hue >= 10 && hue <= 37 && saturation <= 0.82;
  return lightness >= 0.95 || lightness <= 0.05 || isPale;
}

const distance = (one: Rgb, other: Rgb): number =>
  Math.hypot(one[0] - other[0], one[1] - other[1], one[2] - other[2]);

/** Counts similar colors together, with 16 steps per channel. Skips transparent pixels. */
function countColors(pixels: Uint8ClampedArray): Swatch[] {
  const sums = new Map<number, [red: number, green: number, blue: number, count: number]>();
  for (let index = 0; index < pixels.length; index += 4) {
    const [red, green, blue, alpha] = pixels.subarray(index, index + 4) as unknown as number[];
    if (alpha! < 128) continue;
    const step = ((red! >> 4) << 8) | ((green! >> 4) << 4) | (blue! >> 4);
    const sum = sums.get(step) ?? [0, 0, 0, 0];
    sums.set(step, [sum[0] + red!, sum[1] + green!, sum[2] + blue!, sum[3] + 1]);
  }
  return Array.from(sums.values(), ([red, green, blue, population]) => ({
    color: [red, green, blue].map((sum) => Math.round(sum / population)) as unknown as Rgb,
    population,
  }));
}

const byPopulation = (swatches: readonly Swatch[]): Swatch[] =>
  swatches.toSorted((one, other) => other.population - one.population);

/**
 * Returns the most common colors of an image, the dominant one first. The pixels of rarer colors
 * are added to the most similar one.
 */
export function computePalette({
  pixels,
  maximumColorCount,
  isFiltered,
}: PaletteRequest): readonly Swatch[] {
  const all = countColors(pixels).filter(({ color }) => !isFiltered || !isNearlyColorless(color));
  const sorted = byPopulation(all);
  const palette = sorted.slice(0, maximumColorCount);
  const populations = palette.map(({ population }) => population);
  for (const { color, population } of sorted.slice(maximumColorCount)) {
    const distances = palette.map((swatch) => distance(swatch.color, color));
    populations[distances.indexOf(Math.min(...distances))]! += population;
  }
  return byPopulation(
    palette.map(({ color }, index) => ({ color, population: populations[index]! })),
  );
}
