/*
 * Models a calendar as a list of days, each with a date and its content tiles. The field objects
 * feed both the static types and the codecs, so a field added there changes both at once.
 */
import { ContentTile, RecommendationType } from '../catalogue/tile.ts';
import { dayIn } from '../kernel/calendarDay.ts';
import type { Codec } from '../kernel/codecs.ts';
import { text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';

/** A calendar day as `yyyy-MM-dd`. A time that follows it is ignored. */
const calendarDay: Codec<string> = {
  ...text,
  // Text in which `dayIn` finds no day comes back unchanged, so a malformed date doesn't fail here
  // and callers can receive something other than a day.
  read(json) {
    const date = text.read(json);
    return dayIn(date) ?? date;
  },
};

const dailyScheduleFields = {
  dateString: withKey('date', calendarDay),
  recommendationType: optional(RecommendationType),
  tiles: list(ContentTile),
};
export interface DailySchedule extends Shape<typeof dailyScheduleFields> {}
export const DailySchedule = record<DailySchedule>('DailySchedule', dailyScheduleFields);

const calendarFields = {
  dailySchedules: list(DailySchedule),
};
export interface Calendar extends Shape<typeof calendarFields> {}
export const Calendar = record<Calendar>('Calendar', calendarFields);
