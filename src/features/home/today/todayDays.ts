import {
  isCompletedTileKind,
  isPlannedTileKind,
} from '#features/programs/schedule/scheduleTiles.ts';
import type { Calendar } from '#models/schedule/calendar.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';

/** Nothing, too, if the calendar has the day twice. */
export function findDailyScheduleForDay(
  { dailySchedules }: Calendar,
  day: string,
): DailySchedule | undefined {
  const [schedule, another] = dailySchedules.filter(({ dateString }) => dateString === day);
  return another ? undefined : schedule;
}

const firstAfter = ({ dailySchedules }: Calendar, day: string): DailySchedule | undefined =>
  dailySchedules.find(({ dateString }) => dateString > day);

/** The day that the member sees first: today, else the next one that has anything. */
export const initialHomeDay = (calendar: Calendar, today: string): DailySchedule =>
  findDailyScheduleForDay(calendar, today) ??
  firstAfter(calendar, today) ??
  calendar.dailySchedules[0] ??
  DailySchedule.make({ dateString: today, tiles: [] });

/** The day that the member chose, as the calendar has it now; if it is gone the next one, if there is any. */
export const refreshedHomeDay = (calendar: Calendar, chosen: DailySchedule): DailySchedule =>
  findDailyScheduleForDay(calendar, chosen.dateString) ??
  firstAfter(calendar, chosen.dateString) ??
  chosen;

/** Whether a day has the same to do or done as before, be it in another form. */
export function hasSameTiles(one: DailySchedule, other: DailySchedule): boolean {
  const namesOf = ({ tiles }: DailySchedule) =>
    tiles.map(({ type, workoutSignupId, programWorkoutsData: program, workoutId }) =>
      [type, workoutSignupId ?? program?.workoutNumber ?? workoutId].join(' '),
    );
  return one.dateString === other.dateString && String(namesOf(one)) === String(namesOf(other));
}

/** The member has put all of it there; what is only recommended doesn't count. */
export const isScheduledDay = ({ recommendationType, tiles }: DailySchedule): boolean =>
  recommendationType === undefined && tiles.every(isPlannedTileKind);

export const isCompletedDay = ({ tiles }: DailySchedule): boolean =>
  tiles.some(({ completed }) => completed);

/** What the views of a day get. */
export interface DayViewProps {
  readonly day: DailySchedule;
  readonly today: string;
  /** The tile in sight. */
  readonly tileAt: number;
  readonly onPageChanged: (tileAt: number) => void;
}

/** `pages`: each workout fills the area. `list`: cards to choose from. */
type DayContent = 'pages' | 'list' | 'invitation' | 'empty';

/** How a day is shown. */
export function dayContentOf({ tiles }: DailySchedule): DayContent {
  const [first] = tiles;
  if (!first) return 'empty';
  if (tiles.some(isCompletedTileKind)) return 'pages';
  if (first.type === 'cta') return 'invitation';
  if (!isPlannedTileKind(first)) return 'empty';
  return tiles.length > 1 || first.type === 'dailyLift' ? 'list' : 'pages';
}
