import type { Calendar } from '#models/schedule/calendar.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import { isCompletedTileKind, isPlannedTileKind } from '#models/schedule/scheduleTiles.ts';

/** Returns the schedule of a day. Undefined if the calendar contains the day twice. */
export function findDailyScheduleForDay(
  { dailySchedules }: Calendar,
  day: string,
): DailySchedule | undefined {
  const [schedule, another] = dailySchedules.filter(({ dateString }) => dateString === day);
  return another ? undefined : schedule;
}

const firstAfter = ({ dailySchedules }: Calendar, day: string): DailySchedule | undefined =>
  dailySchedules.find(({ dateString }) => dateString > day);

/** Returns the day that is selected initially: today, or the next day with content. */
export const initialHomeDay = (calendar: Calendar, today: string): DailySchedule =>
  findDailyScheduleForDay(calendar, today) ??
  firstAfter(calendar, today) ??
  calendar.dailySchedules[0] ??
  DailySchedule.make({ dateString: today, tiles: [] });

/**
 * Returns the current data of the selected day. If the day is no longer in the calendar, returns
 * the next one.
 */
export const refreshedHomeDay = (calendar: Calendar, chosen: DailySchedule): DailySchedule =>
  findDailyScheduleForDay(calendar, chosen.dateString) ??
  firstAfter(calendar, chosen.dateString) ??
  chosen;

/** True if both schedules have the same day and workouts, even if their variations differ. */
export function hasSameTiles(one: DailySchedule, other: DailySchedule): boolean {
  const namesOf = ({ tiles }: DailySchedule) =>
    tiles.map(({ type, workoutSignupId, programWorkoutsData: program, workoutId }) =>
      [type, workoutSignupId ?? program?.workoutNumber ?? workoutId].join(' '),
    );
  return one.dateString === other.dateString && String(namesOf(one)) === String(namesOf(other));
}

/** True if the member has scheduled all workouts of the day. Recommendations don't count. */
export const isScheduledDay = ({ recommendationType, tiles }: DailySchedule): boolean =>
  recommendationType === undefined && tiles.every(isPlannedTileKind);

export const isCompletedDay = ({ tiles }: DailySchedule): boolean =>
  tiles.some(({ completed }) => completed);

/** Props of the components that show a day. */
export interface DayViewProps {
  readonly day: DailySchedule;
  readonly today: string;
  /** Index of the visible tile. */
  readonly tileAt: number;
  readonly onPageChanged: (tileAt: number) => void;
}

/** `pages`: each workout fills the area. `list`: several cards to choose from. */
type DayContent = 'pages' | 'list' | 'invitation' | 'empty';

/** Returns the layout for the content of a day. */
export function dayContentOf({ tiles }: DailySchedule): DayContent {
  const [first] = tiles;
  if (!first) return 'empty';
  if (tiles.some(isCompletedTileKind)) return 'pages';
  if (first.type === 'cta') return 'invitation';
  if (!isPlannedTileKind(first)) return 'empty';
  return tiles.length > 1 || first.type === 'dailyLift' ? 'list' : 'pages';
}
