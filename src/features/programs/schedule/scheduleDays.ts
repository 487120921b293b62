import type { ContentTile } from '#models/catalogue/tile.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import type { Days } from './changeSchedule.ts';

/** A day with its scheduled workouts. */
export interface ScheduleDay {
  readonly day: string;
  readonly tiles: readonly ContentTile[];
}

/** A workout that the member has moved to another day. */
export interface Move {
  readonly tile: ContentTile;
  readonly from: string;
  readonly to: string;
  /** New position of the workout on that day. */
  readonly index: number;
  /**
   * True if the request has ended. The server only stores the day, so the move still provides the
   * position on it, as long as the workout is on that day.
   */
  readonly isSettled?: boolean;
}

export const isSameTile = (one: ContentTile, other: ContentTile): boolean =>
  one.workoutSignupId !== undefined && one.workoutSignupId === other.workoutSignupId;

/** Returns all days of the range, including those without workouts, with the moves applied. */
export function scheduleDays(
  schedules: readonly DailySchedule[],
  { from, to }: Days,
  moves: readonly Move[] = [],
): readonly ScheduleDay[] {
  const known = new Map(schedules.map(({ dateString, tiles }) => [dateString, tiles]));
  const days: ScheduleDay[] = [];
  for (let day = from; day <= to; day = dayAfter(day, 1)) {
    let tiles = (known.get(day) ?? []).filter(({ workoutId }) => workoutId !== undefined);
    for (const move of moves) {
      const isMoved = (tile: ContentTile) => isSameTile(tile, move.tile);
      const current = tiles.find(isMoved);
      if (move.isSettled && (!current || move.to !== day)) continue;
      tiles = tiles.filter((tile) => !isMoved(tile));
      if (move.to === day) tiles = tiles.toSpliced(move.index, 0, current ?? move.tile);
    }
    days.push({ day, tiles });
  }
  return days;
}

/**
 * True if the day already contains this workout. Workouts of a program are compared by their
 * number.
 */
export function isAlreadyOn({ tiles }: ScheduleDay, tile: ContentTile): boolean {
  const program = tile.programWorkoutsData;
  if (!program) return tiles.some(({ workoutId }) => workoutId === tile.workoutId);
  return tiles.some(
    ({ programWorkoutsData: other }) =>
      other?.programId === program.programId && other?.workoutNumber === program.workoutNumber,
  );
}
