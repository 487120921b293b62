import { getISOWeek, getISOWeekYear, subWeeks } from 'date-fns';

/** The week of a date as the services number it: 202053 for the first of January 2021. */
export const weekKeyOf = (date: Date): number => getISOWeekYear(date) * 100 + getISOWeek(date);

/** Where the scores of the last 52 weeks begin. */
export const weekKeyAYearBefore = (date: Date): number => weekKeyOf(subWeeks(date, 52));
