import { WeekDays } from '#models/catalogue/program.ts';
import { dayAfter, startOfWeek } from '#models/kernel/calendarDay.ts';

const weekdays = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;

/** For each day from Monday to Sunday, true if it has a workout. */
export type ActiveDays = readonly boolean[];

export const noDays: ActiveDays = weekdays.map(() => false);

export const activeDaysOf = (days: WeekDays): ActiveDays => weekdays.map((name) => days[name]);

export const toWeekDays = ([mon, tue, wed, thu, fri, sat, sun]: ActiveDays): WeekDays =>
  WeekDays.make({
    mon: mon!,
    tue: tue!,
    wed: wed!,
    thu: thu!,
    fri: fri!,
    sat: sat!,
    sun: sun!,
  });

/** Returns the seven days of the week that contains this day, starting with Monday. */
export const weekOf = (day: string): readonly string[] =>
  weekdays.map((_, index) => dayAfter(startOfWeek(day), index));

/** Returns the recommended days of a program, shifted so that its first day is today. */
export function recommendedCadenceStartingToday(cadence: ActiveDays, today: string): ActiveDays {
  const first = weekOf(today).indexOf(today);
  return weekdays.map((_, index) => cadence[(index - first + 7) % 7] ?? false);
}

export const areSameDays = (some: ActiveDays, others: ActiveDays): boolean =>
  weekdays.every((_, index) => some[index] === others[index]);
