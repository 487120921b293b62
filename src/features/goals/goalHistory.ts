import { subWeeks } from 'date-fns';
import { formatDate } from '#l10n/format.ts';
import type { MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import { dayAfter, startOfDay, startOfWeek } from '#models/kernel/calendarDay.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { weekKeyOf } from '#models/kernel/isoWeek.ts';

type Score = Pick<MetricScore, 'score'>;
type Target = Pick<TargetScore, 'lowRange' | 'highRange'>;

/**
 * Returns the scores and targets of the last weeks, including this one. Weeks without a target use
 * the first available one.
 */
export function goalHistory(
  scores: readonly MetricScore[] = [],
  targets: readonly TargetScore[] = [],
  { weeks, today }: { readonly weeks: number; readonly today: string },
) {
  const date = toDate(startOfDay(today));
  const keys = Array.from({ length: weeks }, (_, index) =>
    weekKeyOf(subWeeks(date, weeks - 1 - index)),
  );
  const inWeek = <One extends MetricScore | TargetScore>(list: readonly One[], key: number) =>
    list.find(({ weekNumber }) => weekNumber === key);
  const none = targets[0] ?? { lowRange: 0, highRange: 0 };
  return {
    scores: keys.map((key): Score => inWeek(scores, key) ?? { score: 0 }),
    targets: keys.map((key): Target => inWeek(targets, key) ?? none),
  };
}

/** Returns the dates of the current week, such as "Dec 22 - 28" or "Dec 29 - Jan 4". */
export function weekSpan(today: string): string {
  const monday = startOfWeek(today);
  const sunday = dayAfter(monday, 6);
  const isOneMonth = monday.slice(0, 7) === sunday.slice(0, 7);
  return `${formatDate(monday, 'MMM d')} - ${formatDate(sunday, isOneMonth ? 'd' : 'MMM d')}`;
}

/**
 * Returns the dates of the last weeks, such as "Nov 09 - Dec 31". Includes the years if they
 * differ.
 */
export function historySpan(weeks: number, today: string): string {
  const sunday = dayAfter(startOfWeek(today), 6);
  const [begin, end] =
    weeks === 8
      ? [startOfWeek(dayAfter(sunday, -49)), sunday]
      : [startOfWeek(dayAfter(today, -357)), today];
  const pattern = begin.slice(0, 4) === end.slice(0, 4) ? 'MMM dd' : 'MMM dd, yyyy';
  return `${formatDate(begin, pattern)} - ${formatDate(end, pattern)}`;
}
