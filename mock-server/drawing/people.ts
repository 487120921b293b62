/*
 * Turns a person's appearance into SVG markup for a bust. A `Look` holds finished colors plus the
 * names of a haircut and a garment, so drawing needs no further choices. The look comes either
 * from the fixed table of coaches, by image id or at random, or is put together from random parts.
 * `drawPerson` then stacks the pieces around x = 0, and leaves the garment to `drawTop`.
 */
import { GOLF_COACH } from '#models/catalogue/coach.ts';
import type { Random } from '../data/random.ts';

/** The appearance of a person, who is drawn from the chest up and without a face. */
export interface Look {
  /**
   * In degrees. Clothes get the opposite hue: 172 leads to cloth of 352. Sums above 360 are fine,
   * because CSS wraps hues, so 258 gives 438, which is shown as 78.
   */
  readonly hue: number;
  readonly skin: string;
  readonly hair: string;
  readonly cut: Cut;
  /** Half the width of the shoulders. */
  readonly build: number;
  readonly top: Top;
}

/**
 * The coaches refer to these colors and to the hairs by position, so append new ones at the end:
 * inserting one would change the looks of existing coaches. Both lists must also stay above
 * `coaches`, which reads them while the module loads.
 */
const skins = ['#f3cdb0', '#e3ab84', '#c98a5e', '#a3683f', '#7c4a2c', '#573321'];
const hairs = ['#1d1816', '#3b241a', '#6d4426', '#b0743a', '#d9b36a', '#a8a8ad', '#8e3b22'];

/**
 * For each haircut, the path behind the head and the path on it. The head is a circle at (0, 34)
 * with a radius of 17.
 */
const cuts = {
  crop: ['', 'M-17.5 33C-19 8 19 8 17.5 33C12 24 -10 26 -17.5 33Z'],
  quiff: ['', 'M-17 30C-22 10 -4 16 -2 8C14 2 24 16 17 31C12 22 -8 26 -17 30Z'],
  bun: [
    'M0 -2a10 10 0 1 0 0.1 0Z',
    'M-17.5 36C-22 8 22 8 17.5 36C14 24 4 20 0 19C-4 20 -14 24 -17.5 36Z',
  ],
  long: [
    'M-20 32C-20 4 20 4 20 32C20 54 27 66 24 76H-24C-27 66 -20 54 -20 32Z',
    'M-17.5 38C-22 8 22 8 17.5 38C16 26 2 24 -6 18C-8 26 -16 28 -17.5 38Z',
  ],
  bob: [
    'M-22 50C-26 4 26 4 22 50C22 56 12 58 0 58S-22 56 -22 50Z',
    'M-17.5 34C-22 8 22 8 17.5 34C8 28 -8 28 -17.5 34Z',
  ],
  curls: [
    'M-17 12a11 11 0 0 1 15 -9a11 11 0 0 1 18 6a11 11 0 0 1 9 17a11 11 0 0 1 -4 19H-21a11 11 0 0 1 -4 -18a11 11 0 0 1 8 -15Z',
    'M-17 33C-20 10 20 10 17 33C12 20 6 27 0 21C-6 27 -12 20 -17 33Z',
  ],
  tail: [
    'M12 10C34 6 36 34 28 62C24 50 26 34 12 26Z',
    'M-17.5 34C-21 8 21 8 17.5 34C12 20 -8 18 -17.5 34Z',
  ],
  braids: [
    'M-19 28C-19 4 19 4 19 28L23 78H15L14 40H-14L-15 78H-23Z',
    'M-17.5 36C-21 8 21 8 17.5 36C15 24 6 20 0 14C-6 20 -15 24 -17.5 36Z',
  ],
  beard: ['', 'M-17 32C-17 62 17 62 17 32C14 44 9 42 0 42S-14 44 -17 32Z'],
  cap: ['', 'M-18 28C-18 6 18 6 18 28L30 30C30 33 26 34 18 33H-18Z'],
} as const;
/**
 * A new entry in `cuts` extends this type and also becomes a choice for `anyPerson`.
 */
type Cut = keyof typeof cuts;

const tops = ['shirt', 'hoodie', 'tank', 'strap'] as const;
type Top = (typeof tops)[number];

/** The appearance of each coach, by the coach's id. */
const coaches: Readonly<Record<string, Look>> = {
  mara: look(172, 1, 2, 'bun', 34, 'tank'),
  dorian: look(14, 5, 0, 'crop', 46, 'shirt'),
  tove: look(224, 0, 4, 'braids', 33, 'hoodie'),
  ravi: look(258, 3, 0, 'quiff', 37, 'shirt'),
  cassia: look(344, 1, 6, 'curls', 34, 'strap'),
  ines: look(290, 2, 1, 'bob', 30, 'strap'),
  [GOLF_COACH]: look(96, 0, 3, 'cap', 40, 'shirt'),
  keiko: look(196, 1, 0, 'tail', 35, 'tank'),
  oluwaseun: look(320, 4, 0, 'long', 37, 'shirt'),
  piet: look(42, 0, 5, 'beard', 48, 'tank'),
};

/**
 * Being a function declaration, it can be called by the table above it. `skin` must be from 0 to 5
 * and `hair` from 0 to 6; the assertions hide a wrong index, which would end up as the fill
 * "undefined".
 */
function look(hue: number, skin: number, hair: number, cut: Cut, build: number, top: Top): Look {
  return { hue, skin: skins[skin]!, hair: hairs[hair]!, cut, build, top };
}

const coachIds = Object.keys(coaches);

/** Returns the coach in an image. The id of the image ends with the coach's id. */
export function coachIn(id: string): Look | undefined {
  if (!/^(coach|live-coach|info-vid-meet)-/.test(id)) return undefined;
  // The hyphen makes the whole last part count: "live-coach-ravi" gives ravi, but "coach-tamara"
  // doesn't give mara.
  const coach = coachIds.find((coachId) => id.endsWith(`-${coachId}`));
  return coach === undefined ? undefined : coaches[coach];
}

export const anyCoach = (random: Random): Look => coaches[random.pick(coachIds)]!;

/**
 * The hue is up to the caller. The properties draw from `random` in the order in which they are
 * written, so reordering them changes the person that a given sequence of random values produces.
 */
export const anyPerson = (random: Random, hue: number): Look => ({
  hue,
  skin: random.pick(skins),
  hair: random.pick(hairs),
  cut: random.pick(Object.keys(cuts) as Cut[]),
  build: random.between(30, 46),
  top: random.pick(tops),
});

function drawTop({ top, build, hue, skin }: Look): string {
  const cloth = `hsl(${hue + 180} 55% 62%)`;
  // The outline of the upper body, symmetrical around x = 0. With a build of 34 it rises at x =
  // -34 from 900 to 140, and curves to the neck at (-9, 62).
  const shoulders = `M${-build} 900V140C${-build - 2} 76 ${-build + 8} 68 -9 62H9C${build - 8} 68 ${build + 2} 76 ${build} 140V900Z`;
  // A shirt or hoodie fills the outline with cloth. A tank or strap fills it with skin and lays a
  // smaller piece of cloth on top. Each name in `tops` needs a key here.
  const chest = {
    shirt: `<path d="${shoulders}" fill="${cloth}"/><path d="M-9.5 61Q0 76 9.5 61Z" fill="${skin}"/>`,
    hoodie: `<path d="${shoulders}" fill="${cloth}"/><path d="M-18 66Q0 50 18 66Q12 84 0 84T-18 66Z" fill="#0003"/><path d="M-6 80V98M6 80V94" stroke="#fff" stroke-width="2"/>`,
    tank: `<path d="${shoulders}" fill="${skin}"/><path d="M${-build * 0.62} 66L-13 63Q0 92 13 63L${build * 0.62} 66Q${build * 0.6} 92 ${build - 3} 102V900H${3 - build}V102Q${-build * 0.6} 92 ${-build * 0.62} 66Z" fill="${cloth}"/>`,
    strap: `<path d="${shoulders}" fill="${skin}"/><path d="M-17 66L-14 88Q0 96 14 88L17 66H22L${build - 4} 98V900H${4 - build}V98L-22 66Z" fill="${cloth}"/>`,
  };
  return chest[top];
}

export function drawPerson(look: Look): string {
  const [behind, above] = cuts[look.cut];
  // Later shapes cover earlier ones, so the order matters: hair behind, neck, garment, shadow of
  // the chin, face and front hair. The face hides the upper part of the shadow. It is 16 wide on
  // each side, so that most haircuts, at about 17.5, overlap its edge.
  return `<path d="${behind}" fill="${look.hair}"/><path d="M-8 44H8V62Q0 72 -8 62Z" fill="${look.skin}"/>${drawTop(look)}<path d="M-8 49Q0 57 8 49V54Q0 62 -8 54Z" fill="#0002"/><ellipse cy="34" rx="16" ry="18.5" fill="${look.skin}"/><path d="${above}" fill="${look.hair}"/>`;
}
