import type { Random } from '../data/random.ts';

/** The colors of a drawing. */
export interface Colors {
  readonly hue: number;
  readonly near: string;
  readonly arm: string;
  readonly far: string;
  readonly light: string;
  readonly dark: string;
}

export const colorsOf = (hue: number): Colors => ({
  hue,
  near: `hsl(${hue} 45% 74%)`,
  arm: `hsl(${hue} 50% 81%)`,
  far: `hsl(${hue + 12} 34% 52%)`,
  light: `hsl(${hue + 30} 80% 88%)`,
  dark: `hsl(${hue + 40} 40% 13%)`,
});

/** Hues for walls. Adjacent ones are easy to tell apart. */
const hues = [14, 78, 147, 172, 196, 224, 258, 290, 320, 344];
export const anyHue = (random: Random): number => random.pick(hues) + random.between(-8, 8);

/** Draws the wall with a diagonal gradient. */
export const drawWall = ({ hue }: Colors): string =>
  `<defs><linearGradient id="wall" x2="1" y2="1"><stop offset="0.2" stop-color="hsl(${hue} 40% 40%)"/><stop offset="0.9" stop-color="hsl(${hue + 40} 45% 16%)"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#wall)"/>`;

/** Draws the wall in a single color for videos, in which a gradient would show blocks. */
export const drawFlatWall = ({ hue }: Colors): string =>
  `<rect width="100%" height="100%" fill="hsl(${hue} 42% 30%)"/>`;

const panes = [-86, -52, 30, 64]
  .map((x) => `<path d="M${x} -60h28V66h-28Z" fill="#fff" opacity="0.07"/>`)
  .join('');

/** Shapes of light behind a person. */
const lights = [
  '<circle cx="0" cy="48" r="46" fill="#fff" opacity="0.1"/>',
  '<circle cx="30" cy="22" r="30" fill="#fff" opacity="0.12"/><circle cx="30" cy="22" r="44" fill="#fff" opacity="0.06"/>',
  '<path d="M-40 100V40a40 40 0 0 1 80 0V100Z" fill="#fff" opacity="0.1"/>',
  '<path d="M-150 100L-60 -60H-10L-100 100ZM-80 100L10 -60H26L-64 100Z" fill="#fff" opacity="0.07"/>',
  panes,
  '<path d="M-300 78Q-90 30 -20 70T300 50V100H-300Z" fill="#000" opacity="0.14"/><circle cx="-34" cy="26" r="16" fill="#fff" opacity="0.16"/>',
];

export const drawLight = (random: Random): string => random.pick(lights);

export const floor = '<path d="M-900 100H900V900H-900Z" fill="#000" opacity="0.22"/>';
