/*
 * Draws small groups of objects as SVG markup to illustrate a subject. The subject's text selects
 * a list of candidates by keyword, `drawStillLife` arranges the list's first object with one or
 * two random others, and `drawThing` colors each template with shades of one hue. `drawTrainer`
 * skips the selection and draws a single fixed object.
 */
import type { Random } from '../data/random.ts';
import type { Colors } from './colors.ts';

/**
 * Drawings of objects that are about 40 wide and stand at (0, 100). `A` is replaced by the color,
 * `B` by a darker shade and `L` by a lighter one.
 */
const things = {
  kettlebell:
    '<path d="M-12 68C-16 44 16 44 12 68" fill="none" stroke="B" stroke-width="6"/><circle cy="80" r="19" fill="A"/><path d="M-12 96H12V100H-12Z" fill="B"/><circle cy="80" r="8" fill="L"/>',
  dumbbell:
    '<path d="M-16 89H16" stroke="L" stroke-width="6"/><rect x="-31" y="78" width="9" height="22" rx="3" fill="A"/><rect x="-22" y="74" width="9" height="26" rx="3" fill="B"/><rect x="13" y="74" width="9" height="26" rx="3" fill="B"/><rect x="22" y="78" width="9" height="22" rx="3" fill="A"/>',
  bottle:
    '<rect x="-10" y="48" width="20" height="52" rx="5" fill="A"/><rect x="-10" y="64" width="20" height="18" fill="L"/><path d="M-7 40H7V49H-7ZM-3 33H3V41H-3Z" fill="B"/>',
  shoe: '<path d="M-26 76Q-22 82 -12 76L0 66Q8 84 28 86Q34 88 33 94H-27Q-30 84 -26 76Z" fill="A"/><path d="M-28 93H34V96Q34 100 30 100H-25Q-28 100 -28 97Z" fill="L"/><path d="M-4 74L3 80M2 71L9 78" stroke="L" stroke-width="2.5"/>',
  bowl: '<circle cx="-12" cy="70" r="9" fill="L"/><circle cx="5" cy="67" r="11" fill="B"/><circle cx="18" cy="72" r="7" fill="L"/><path d="M-30 73H30Q28 96 12 98V100H-12V98Q-28 96 -30 73Z" fill="A"/>',
  apple:
    '<path d="M0 74C-8 66 -22 70 -20 84S-6 102 0 99S18 100 20 84S8 66 0 74Z" fill="A"/><path d="M0 74Q0 66 4 62" fill="none" stroke="B" stroke-width="3"/><path d="M4 66Q12 56 18 62Q12 70 4 66Z" fill="L"/>',
  pan: '<ellipse cx="-4" cy="92" rx="28" ry="8" fill="B"/><path d="M22 91H52" stroke="B" stroke-width="5"/><ellipse cx="-5" cy="90" rx="18" ry="5" fill="L"/><ellipse cx="-2" cy="88.5" rx="6" ry="3" fill="A"/>',
  cup: '<path d="M16 72C30 70 30 90 15 88" fill="none" stroke="A" stroke-width="4"/><path d="M-17 66H17L14 96Q13 100 9 100H-9Q-13 100 -14 96Z" fill="A"/><path d="M-6 58Q-10 52 -5 46M5 58Q1 52 6 46" fill="none" stroke="L" stroke-width="2.5"/>',
  pillow:
    '<path d="M-34 78Q0 70 34 78Q30 88 34 98Q0 103 -34 98Q-30 88 -34 78Z" fill="A"/><path d="M-26 60Q0 53 26 60Q23 68 26 77Q0 81 -26 77Q-23 68 -26 60Z" fill="L"/>',
  clock:
    '<circle cy="78" r="22" fill="A"/><circle cy="78" r="17" fill="L"/><path d="M0 78V66M0 78L8 82" stroke="B" stroke-width="3"/><path d="M-4 50H4V57H-4ZM14 56L19 61" stroke="B" stroke-width="4" fill="B"/>',
  plant:
    '<path d="M0 78Q-4 52 -22 46Q-22 68 0 78Q0 44 8 34Q18 50 0 78Q12 58 26 58Q22 76 0 78" fill="L"/><path d="M-14 76H14L11 100H-11Z" fill="A"/><path d="M-16 74H16V80H-16Z" fill="B"/>',
  books:
    '<rect x="-28" y="90" width="54" height="10" rx="2" fill="A"/><rect x="-22" y="80" width="46" height="10" rx="2" fill="L"/><rect x="-26" y="71" width="44" height="9" rx="2" fill="B"/>',
  mat: '<circle cx="-16" cy="86" r="14" fill="A"/><path d="M-16 72H34V100H-16A14 14 0 0 0 -16 72Z" fill="A"/><circle cx="-16" cy="86" r="14" fill="B"/><circle cx="-16" cy="86" r="8" fill="L"/><path d="M6 72H12V100H6Z" fill="L"/>',
  flag: '<path d="M0 100V34" stroke="L" stroke-width="2.5"/><path d="M1 34L30 43L1 53Z" fill="A"/><circle cx="-16" cy="95" r="5" fill="L"/>',
  gloves:
    '<path d="M-22 100V86Q-34 84 -30 68Q-26 54 -8 56Q6 58 4 74Q4 84 -2 88V100Z" fill="A"/><path d="M-24 90H0V95H-24Z" fill="L"/><path d="M6 100V90Q2 78 8 70Q20 60 30 70Q36 82 26 89V100Z" fill="B"/>',
  trainer:
    '<path d="M-14 34L-27 48V66M14 34L27 48V66" fill="none" stroke="A" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/><rect x="-16" y="8" width="32" height="92" rx="4" fill="B"/><rect x="-12" y="13" width="24" height="52" rx="2" fill="L"/><path d="M-8 34L-4 46L0 37L4 46L8 34" fill="none" stroke="B" stroke-width="2.5"/>',
} as const;
/**
 * The lists of subjects can only name objects that have a template above.
 */
type Thing = keyof typeof things;

/** Objects for the subjects of articles. The first one is always shown. */
const subjects: readonly (readonly [RegExp, readonly Thing[]])[] = [
  [/nutrition|recipe|protein|breakfast/, ['bowl', 'apple', 'pan', 'bottle', 'cup']],
  [/recovery|sleep|rest/, ['pillow', 'cup', 'clock', 'plant', 'books']],
  [/wellness|stretch|mobility|yoga/, ['mat', 'plant', 'bottle', 'cup']],
  [/sport|golf/, ['flag', 'shoe', 'gloves', 'bottle']],
  [/science|number|score|target/, ['books', 'clock', 'cup', 'apple', 'plant']],
  [/product|lifestyle|room|chains/, ['trainer', 'plant', 'mat', 'dumbbell']],
  [/coaches|community/, ['clock', 'bottle', 'shoe', 'gloves', 'cup']],
  [/stories|transformations/, ['shoe', 'dumbbell', 'bottle', 'plant']],
  [/./, ['kettlebell', 'dumbbell', 'bottle', 'shoe', 'mat', 'gloves']],
];

/**
 * Fills in a template. Hues may exceed 360, since CSS wraps them.
 */
function drawThing(thing: Thing, hue: number): string {
  // The lighter shade is also turned by 24 degrees: a hue of 200 gives 200 for `A` and `B`, but
  // 224 for `L`.
  const paint = {
    A: `hsl(${hue} 52% 62%)`,
    B: `hsl(${hue} 38% 38%)`,
    L: `hsl(${hue + 24} 62% 86%)`,
  };
  // Only a letter that is the entire quoted value is replaced. Without the quotes in the pattern,
  // the arc command in the path of the mat, "A14 14", would be destroyed too.
  return things[thing].replace(/"([ABL])"/g, (_, tone: keyof typeof paint) => `"${paint[tone]}"`);
}

/** Draws two or three objects that match the subject. */
export function drawStillLife(subject: string, random: Random, { hue }: Colors): string {
  // The first matching pattern wins, so the order of `subjects` matters: "sports-science" gets the
  // flag of sport, not the books of science. Patterns also match inside longer words, and are
  // case-sensitive. The last one accepts any character, so a subject needs at least one for a
  // match to be certain.
  const [first, ...others] = subjects.find(([words]) => words.test(subject))![1];
  // The main object goes in the middle. The two picks are independent, so they can be the same
  // object.
  const row = [random.pick(others), first!, random.pick(others)];
  // Drops the right object if it repeats the left one. For "yoga", picking the plant twice leaves
  // a plant and a mat. The main object keeps index 1 either way, which the hues below rely on.
  if (row[0] === row[2]) row.pop();
  // Centers the row on x = 0 with steps of 52: three objects stand at -52, 0 and 52, two at -26
  // and 26.
  const left = row.length === 3 ? -52 : -26;
  return row
    .map((thing, index) => {
      // No list repeats its first object, so just one object in the row is enlarged.
      const size = thing === first ? 1.1 : 0.9;
      // SVG applies the rightmost transform first. The base of the object moves to the origin, is
      // scaled there, and moves back to y = 100, so objects of both sizes stand on the same line.
      // Scaling alone would lift the smaller ones: their base would be at 90.
      const place = `translate(${left + index * 52} 100) scale(${size}) translate(0 -100)`;
      // The main object keeps the given hue and its neighbors contrast with it. A hue of 200 gives
      // 350 on the left and 410, which is 50, on the right.
      return `<g transform="${place}">${drawThing(thing, hue + [150, 0, 210][index]!)}</g>`;
    })
    .join('');
}

export const drawTrainer = ({ hue }: Colors): string => drawThing('trainer', hue);
