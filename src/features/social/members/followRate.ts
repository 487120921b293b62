import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, minutes, now } from '#models/kernel/dateTime.ts';

/** Maximum number of follows in each period. */
const limits = [
  { time: minutes(1), max: 30 },
  { time: minutes(3), max: 60 },
  { time: minutes(60), max: 250 },
];

/** True if the member may follow another person. All periods start with the first follow. */
export function mayFollow(follows: readonly DateTime[], at: DateTime): boolean {
  const [first = at] = follows;
  return limits.every(({ time, max }) => {
    const turnOf = (moment: DateTime) => Math.floor(between(first, moment) / time);
    return follows.filter((moment) => turnOf(moment) === turnOf(at)).length < max;
  });
}

/** Times of the follows since the start of the app, by all members. */
const lately: DateTime[] = [];

export const mayFollowNow = (): boolean => mayFollow(lately, now());
export const countFollow = (): void => void lately.push(now());
