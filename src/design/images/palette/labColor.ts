/** Red, green and blue from 0 to 255. */
export type Rgb = readonly [red: number, green: number, blue: number];

/**
 * Separates the channels with spaces: [200, 20, 20] gives "rgb(200 20 20)".
 */
export const cssColor = (color: Rgb): string => `rgb(${color.join(' ')})`;

/** A color in the CIELAB color space: lightness, green to red, blue to yellow. */
interface LabColor {
  readonly L: number;
  readonly a: number;
  readonly b: number;
}

export function labFromRgb(...rgb: Rgb): LabColor {
  const [R, G, B] = rgb.map((channel) => {
    const share = channel / 255;
    // Undoes the sRGB gamma, then scales to 0–100, the range that the white point divisors below
    // expect.
    return 100 * (share > 0.04045 ? ((share + 0.055) / 1.055) ** 2.4 : share / 12.92);
  }) as [number, number, number];
  // The linear branch keeps black at zero: f(0) is 16 / 116, so L is 116 * 16 / 116 - 16 = 0.
  const f = (t: number) => (t > 0.008856 ? Math.cbrt(t) : 7.787 * t + 16 / 116);
  const x = f((0.4124 * R + 0.3576 * G + 0.1805 * B) / 95.047);
  const y = f((0.2126 * R + 0.7152 * G + 0.0722 * B) / 100);
  const z = f((0.0193 * R + 0.1192 * G + 0.9505 * B) / 108.883);
  return { L: 116 * y - 16, a: 500 * (x - y), b: 200 * (y - z) };
}

/** A CIELAB color in polar coordinates: lightness, chroma, and hue in degrees. */
interface Polar {
  readonly L: number;
  readonly C: number;
  readonly h: number;
}

const degrees = (radians: number) => (radians * 180) / Math.PI;
const sine = (angle: number) => Math.sin((angle * Math.PI) / 180);
const cosine = (angle: number) => Math.cos((angle * Math.PI) / 180);

/**
 * Returns how different two colors look (ΔE00). Differences below 1 are invisible; black and white
 * differ by 100.
 */
export function ciede2000(first: LabColor, second: LabColor): number {
  const chroma7 = ((Math.hypot(first.a, first.b) + Math.hypot(second.a, second.b)) / 2) ** 7;
  // Stretches the green-red axis by 1.5 for grays and by almost 1 for strong colors, because the
  // seventh powers make the root approach 1.
  const stretch = 1.5 - 0.5 * Math.sqrt(chroma7 / (chroma7 + 25 ** 7));
  const [one, other] = [first, second].map(({ L, a, b }) => ({
    L,
    C: Math.hypot(a * stretch, b),
    h: (degrees(Math.atan2(b, a * stretch)) + 360) % 360,
  })) as [Polar, Polar];

  const turn = other.h - one.h;
  const isFar = Math.abs(turn) > 180;
  const isGray = one.C * other.C === 0;
  // Goes the short way around the hue circle: from 350 to 10 the turn is -340, which becomes 20.
  const shortTurn = isFar ? turn + (turn <= 0 ? 360 : -360) : turn;
  const dH = isGray ? 0 : 2 * Math.sqrt(one.C * other.C) * sine(shortTurn / 2);
  // The mean must lie on the short way too: 350 and 10 give 360 instead of 180. For a gray the
  // value has no effect, as `dH` and so `hue` are 0.
  const h = (one.h + other.h + (isFar ? 360 : 0)) / 2;
  const C = (one.C + other.C) / 2;
  const L50 = ((one.L + other.L) / 2 - 50) ** 2;

  const T =
    1 -
    0.17 * cosine(h - 30) +
    0.24 * cosine(2 * h) +
    0.32 * cosine(3 * h + 6) -
    0.2 * cosine(4 * h - 63);
  const lightness = (other.L - one.L) / (1 + (0.015 * L50) / Math.sqrt(20 + L50));
  const saturation = (other.C - one.C) / (1 + 0.045 * C);
  const hue = dH / (1 + 0.015 * C * T);
  const rotation =
    -2 * Math.sqrt(C ** 7 / (C ** 7 + 25 ** 7)) * sine(60 * Math.exp(-(((h - 275) / 25) ** 2)));
  return Math.sqrt(lightness ** 2 + saturation ** 2 + hue ** 2 + rotation * saturation * hue);
}

/**
 * The limit of 20 lies between the grays 38, which counts as near black, and 128, which doesn't.
 */
export const isNearBlack = (color: Rgb): boolean =>
  ciede2000(labFromRgb(...color), labFromRgb(0, 0, 0)) < 20;
