import { getISOWeek, getISOWeekYear, subWeeks } from 'date-fns';

/** Returns the ISO week in the server's format: 202053 for January 1, 2021. */
export const weekKeyOf = (date: Date): number => getISOWeekYear(date) * 100 + getISOWeek(date);

/** Returns the week 52 weeks before a date. Scores are loaded from this week on. */
export const weekKeyAYearBefore = (date: Date): number => weekKeyOf(subWeeks(date, 52));
