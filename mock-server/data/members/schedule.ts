import { WeekDays } from '#models/catalogue/program.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';

const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;
const weekdayOf = (day: string) => WEEKDAYS[new Date(`${day}T00:00`).getDay()]!;

/** Returns the weekdays of these days. */
export function cadenceOf(days: readonly string[]): WeekDays {
  const chosen = new Set(days.map(weekdayOf));
  const entries = WEEKDAYS.map((weekday) => [weekday, chosen.has(weekday)]);
  return WeekDays.make(Object.fromEntries(entries) as WeekDays);
}

/** Returns the next days on which workouts are planned. Without weekdays, only the first day. */
export function plannedDays(
  cadence: WeekDays | undefined,
  from: string,
  count: number,
): readonly string[] {
  if (!cadence || !Object.values(cadence).includes(true)) return count > 0 ? [from] : [];
  const days: string[] = [];
  for (let day = from; days.length < count; day = dayAfter(day, 1))
    if (cadence[weekdayOf(day)]) days.push(day);
  return days;
}
