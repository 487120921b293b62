/*
 * Draws SVG pictures for ids, so that the mock server needs no image files. The beginning of an id
 * selects a medal, a portrait or a body in one of the poses, and the id also seeds the colors and
 * the pose. The drawing functions return fragments in one shared coordinate system without colors
 * of their own, and `drawPicture` wraps them in a group that sets the color.
 */
import { randomFrom } from './worlds/random.ts';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Limbs of a body that stands on 0/100: its hip, then lines from joint to joint. */
interface Pose {
  /**
   * As usual in SVG, y grows downwards: a head at 30 is above feet at 100.
   */
  readonly head: readonly [x: number, y: number];
  /**
   * The first one has to be the torso, because `drawBody` draws it with a width of 13 and the
   * others with 7.
   */
  readonly limbs: readonly string[];
  /** Where the weight is, if there is one. */
  readonly bar?: readonly [x: number, y: number];
}

/**
 * The pose is picked from this list by a seeded choice, so adding, removing or moving an entry can
 * change the pictures of existing ids.
 */
const poses: readonly Pose[] = [
  // Pressing overhead.
  {
    head: [0, 30],
    limbs: [
      'M0 42V68',
      'M0 44L-14 34L-12 14',
      'M0 44L14 34L12 14',
      'M0 68L-10 84L-9 100',
      'M0 68L10 84L9 100',
    ],
    bar: [0, 13],
  },
  // At the bottom of a squat.
  {
    head: [4, 42],
    limbs: ['M3 53L-6 76', 'M3 55L14 62L18 50', 'M-6 76L14 78L8 100', 'M-6 76L18 82L14 100'],
    bar: [16, 50],
  },
  // Lunging.
  {
    head: [0, 32],
    limbs: [
      'M0 44V70',
      'M0 47L-10 58L-4 68',
      'M0 47L10 58L4 68',
      'M0 70L20 78L20 100',
      'M0 70L-14 86L-28 98',
    ],
  },
  // In a plank.
  { head: [34, 70], limbs: ['M26 76L-8 86', 'M26 76L24 98', 'M-8 86L-36 97', 'M24 98H34'] },
  // Pulling a deadlift.
  {
    head: [16, 46],
    limbs: ['M10 54L-10 64', 'M10 55L14 84', 'M-10 64L4 80L0 100', 'M-10 64L8 82L6 100'],
    bar: [14, 84],
  },
];

const line = (path: string, width: number): string =>
  `<path d="${path}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

function drawBody({ head: [x, y], limbs, bar }: Pose): string {
  const [torso, ...others] = limbs;
  // Draws the bar 30 units to each side and a plate near each end. For a bar at 0/13, the line
  // runs from -30 to 30 at height 13, and the plates stand at -28 and 28, from 6 to 20.
  const weight = bar
    ? `<path d="M${bar[0] - 30} ${bar[1]}h60" stroke-width="2"/><path d="M${bar[0] - 28} ${bar[1] - 7}v14m56 -14v14" stroke-width="5"/>`
    : '';
  return `<circle cx="${x}" cy="${y}" r="7" stroke="none"/>${line(torso!, 13)}${others.map((limb) => line(limb, 7)).join('')}${weight}`;
}

const drawPortrait = (): string =>
  '<circle cx="0" cy="38" r="17" stroke="none"/><path d="M-38 104C-36 70 -20 60 0 60S36 70 38 104Z" stroke="none"/>';

/**
 * The label gets a translucent black of its own, since it would vanish in the color that the disc
 * inherits from the group.
 */
const drawMedal = (label: string): string =>
  `<path d="M-14 8L-4 40M14 8L4 40" stroke-width="9"/><circle cx="0" cy="62" r="30" stroke="none"/><g fill="#0008" stroke="none">${label}</g>`;

/**
 * Centered on x = 0 and about y = 61, to sit in the middle of the medal's disc.
 */
const STAR = '<path d="M0 44L5 57H18L8 65L12 78L0 70L-12 78L-8 65L-18 57H-5Z"/>';

/** "milestone-volume-250000" is a medal that says 250K. */
function medalLabel(id: string): string {
  // Only digits at the very end count: "badge-50" is labeled 50, while "badge-50-gold" gets the
  // star.
  const value = /\d+$/.exec(id)?.[0];
  if (value === undefined) return STAR;
  const short = Intl.NumberFormat('en-US', { notation: 'compact' }).format(Number(value));
  return `<text y="69" font-size="18" font-weight="700" font-family="sans-serif" text-anchor="middle">${short}</text>`;
}

function drawSubject(id: string): string {
  if (/^(milestone|badge|icon)-/.test(id)) return drawMedal(medalLabel(id));
  if (/^(coach|live-coach|member)-/.test(id)) return drawPortrait();
  // The added "pose " makes a seed different from the one for the hue, so pose and color are drawn
  // independently.
  return drawBody(randomFrom(`pose ${id}`).pick(poses));
}

/** A picture for an id: always the same one, in any size that is asked for. */
export function drawPicture(id: string, { width, height }: Size): string {
  const random = randomFrom(id);
  const hue = random.between(0, 359);
  // These get no background. It is a separate choice from the subject: "coach-7" is a portrait on
  // a gradient, "live-coach-7" a portrait without one, and "movement-7" a body without one.
  const isCutOut = /^(milestone|badge|icon|coach-live|live-coach|movement)-/.test(id);
  const figure = `hsl(${hue} 45% ${isCutOut ? 55 : 74}%)`;
  // The second hue may pass 360, such as 350 + 40 = 390. CSS treats hues as angles, so that is the
  // same as 30.
  const sky = `<defs><linearGradient id="sky" x2="1" y2="1"><stop offset="0.2" stop-color="hsl(${hue} 40% 40%)"/><stop offset="0.9" stop-color="hsl(${hue + 40} 45% 16%)"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#sky)"/>`;
  // The background fills the outer size, whereas the inner `viewBox` scales the figure evenly and
  // centers it. Wide or tall pictures therefore don't distort it.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${isCutOut ? '' : sky}<svg viewBox="-60 -4 120 118"><g fill="${figure}" stroke="${figure}">${drawSubject(id)}</g></svg></svg>`;
}
