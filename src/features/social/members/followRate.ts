import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, minutes, now } from '#models/kernel/dateTime.ts';

/** How many members may be followed within each of these times. */
const limits = [
  { time: minutes(1), most: 30 },
  { time: minutes(3), most: 60 },
  { time: minutes(60), most: 250 },
];

/** The times follow each other from the first follow on. */
export function mayFollow(follows: readonly DateTime[], at: DateTime): boolean {
  const [first = at] = follows;
  return limits.every(({ time, most }) => {
    const turnOf = (moment: DateTime) => Math.floor(between(first, moment) / time);
    return follows.filter((moment) => turnOf(moment) === turnOf(at)).length < most;
  });
}

/** Since the app was started, whoever was signed in. */
const lately: DateTime[] = [];

export const mayFollowNow = (): boolean => mayFollow(lately, now());
export const countFollow = (): void => void lately.push(now());
