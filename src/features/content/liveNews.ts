/*
 * Derives the state of a live class from its start, its duration and a given moment. The text
 * builder relies on the end check, so both agree on when a class is over.
 */
import { liveWordOf } from '#design/cards/ContentCardView.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatClockDuration } from '#l10n/format.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, minutes, plus, seconds } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';

/**
 * A class without a duration ends the moment it starts; one without a start never ends.
 */
export const hasEnded = ({ utcScheduledAt: start, duration = 0 }: LiveWorkout, at: DateTime) =>
  start !== undefined && at >= plus(start, seconds(duration));

/**
 * Returns "Live Now" during a class, or a countdown such as "Encore in 9:05" before it starts.
 * Otherwise, returns undefined.
 */
export function liveStatusText(live: LiveWorkout, at: DateTime): string | undefined {
  const { liveType: type = 'none', utcScheduledAt: start } = live;
  if (start === undefined || (type !== 'live' && type !== 'encore')) return undefined;
  const left = between(at, start);
  if (left >= minutes(15) || hasEnded(live, at)) return undefined;
  const word = liveWordOf({ type });
  // `left` is negative during the class, so this covers the last second before the start and the
  // whole running time.
  if (left < seconds(1)) return `${word} ${programsTexts.now}`;
  return `${word} ${detailsTexts.inTime(formatClockDuration(Math.floor(left / seconds(1))))}`;
}
