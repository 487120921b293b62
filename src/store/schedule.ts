import type { AppState } from '#models/AppState.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import type { Calendar } from '#models/schedule/calendar.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import { changeEach, removeWhere } from './changes/lists.ts';

// The schedule is stored twice, because the server returns it in two versions: `homeCalendar` adds
// recommendations for free days, and `calendar` covers more days. Every change of a plan must go
// through these functions, which update both.

type Schedule = Pick<AppState, 'calendar' | 'homeCalendar'>;
type Days = readonly DailySchedule[];

/** Number of days after today in `homeCalendar`. */
const DAYS_AT_HOME = 7;

function changeBoth(
  { calendar, homeCalendar }: Schedule,
  changed: (days: Days, isHome: boolean) => Days,
): Schedule {
  const changeIn = (schedule: Calendar | undefined, isHome: boolean) =>
    schedule && change(schedule, { dailySchedules: changed(schedule.dailySchedules, isHome) });
  return { calendar: changeIn(calendar, false), homeCalendar: changeIn(homeCalendar, true) };
}

/** Lists the days of `homeCalendar`, then those of `calendar`. A day may occur twice. */
export const selectScheduledDays = ({ homeCalendar, calendar }: Schedule): Days =>
  [homeCalendar, calendar].flatMap((schedule) => schedule?.dailySchedules ?? []);

export const sortDays = (days: Days): Days =>
  days.toSorted((a, b) => (a.dateString < b.dateString ? -1 : 1));

/**
 * Changes each tile, or removes it if the result is undefined. Also removes days that lose their
 * last tile: the server doesn't return empty days either.
 */
export const changeTiles = (
  state: Schedule,
  changed: (tile: ContentTile) => ContentTile | undefined,
): Schedule =>
  changeBoth(state, (days) =>
    changeEach(days, (day) => {
      const tiles = changeEach(day.tiles, changed);
      return tiles.length === 0 && day.tiles.length > 0 ? undefined : change(day, { tiles });
    }),
  );

/** Adds a tile to a day. It replaces the recommendations for a free day. */
export const addTile = (state: Schedule, day: string, tile: ContentTile): Schedule =>
  changeBoth(state, (days, isHome) => {
    if (isHome && day > dayAfter(dayOf(now()), DAYS_AT_HOME)) return days;
    const isSameDay = ({ dateString }: DailySchedule): boolean => dateString === day;
    const current = days.find(isSameDay) ?? DailySchedule.make({ dateString: day });
    const planned = current.recommendationType === undefined ? current.tiles : [];
    const filled = change(current, { recommendationType: undefined, tiles: [...planned, tile] });
    return sortDays([...removeWhere(days, isSameDay), filled]);
  });
