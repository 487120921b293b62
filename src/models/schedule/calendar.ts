import { ContentTile, RecommendationType } from '../catalogue/tile.ts';
import { dayIn } from '../kernel/calendarDay.ts';
import { text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';

const dailyScheduleFields = {
  /** Day, sometimes followed by a time. Use `dayOfSchedule` to read it. */
  dateString: withKey('date', text),
  recommendationType: optional(RecommendationType),
  tiles: list(ContentTile),
};
export interface DailySchedule extends Shape<typeof dailyScheduleFields> {}
export const DailySchedule = record<DailySchedule>('DailySchedule', dailyScheduleFields);

export const dayOfSchedule = ({ dateString }: DailySchedule): string => dayIn(dateString) ?? '';

const calendarFields = {
  dailySchedules: list(DailySchedule),
};
export interface Calendar extends Shape<typeof calendarFields> {}
export const Calendar = record<Calendar>('Calendar', calendarFields);
