/*
 * Reshapes the neutral body drawing for a gender by moving points sideways, toward or away from
 * the vertical middle line; heights never change. `adaptToGender` looks up the form, and `bend`
 * rewrites the path with the factors from `widthAt`.
 */
import type { Gender } from '#models/account/userInfo.ts';

/**
 * The x of the axis on which `MuscleMapPair` mirrors its halves. Points on it don't move, so the
 * halves still meet.
 */
const MIDDLE = 75;

/** Width of a body at several heights from top to bottom, relative to the neutral drawing. */
type Form = readonly (readonly [y: number, width: number])[];

const forms: Readonly<Partial<Record<Gender, Form>>> = {
  male: [
    [48, 1],
    [78, 1.08],
    [150, 1.05],
    [205, 0.97],
    [430, 1],
  ],
  female: [
    [48, 0.94],
    [78, 0.9],
    [150, 0.87],
    [215, 1.05],
    [310, 0.98],
    [430, 0.94],
  ],
};

/**
 * Interpolates between the two nearest heights: for a man, y = 114 lies halfway between 78 and
 * 150, which gives 1.065. Above the first height `next` is 0 and below the last it is -1, so `at`
 * returns the first or last width.
 */
function widthAt(form: Form, y: number): number {
  const next = form.findIndex(([at]) => at > y);
  if (next <= 0) return form.at(next)![1];
  const [from, before] = form[next - 1]!;
  const [to, after] = form[next]!;
  return before + ((after - before) * (y - from)) / (to - from);
}

function bend(path: string, form: Form): string {
  // Outlives each command, because `H` has no y of its own and needs that of the point before it.
  // Paths must use absolute commands, with numbers separated by single spaces.
  let y = 0;
  return path.replaceAll(/([MCLH])([\d. ]+)/g, (_part, command: string, places: string) => {
    const numbers = places.split(' ').map(Number);
    const across = (x: number) => (MIDDLE + (x - MIDDLE) * widthAt(form, y)).toFixed(1);
    if (command === 'H') return `H${across(numbers[0]!)}`;
    const moved = numbers.map((number, index) => {
      if (index % 2 > 0) return number;
      y = numbers[index + 1]!;
      return across(number);
    });
    return `${command}${moved.join(' ')}`;
  });
}

/**
 * Keeps each bent path, so that drawing a body again doesn't repeat the work.
 */
const bent = new Map<string, string>();

/** Adapts a path of the neutral body to the body of a man or woman. */
export function adaptToGender(path: string, gender: Gender | undefined): string {
  const form = gender && forms[gender];
  if (!form) return path;
  const key = gender + path;
  const known = bent.get(key) ?? bend(path, form);
  bent.set(key, known);
  return known;
}
