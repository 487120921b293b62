import type { DateTime } from '../kernel/dateTime.ts';
import { formatDateTime } from '../kernel/dateTime.ts';
import { parseWallClock } from '../kernel/wallClock.ts';
import type { WorkoutActivityMovementSummary, WorkoutHistory } from './workoutHistory.ts';

/** When a workout began, by the clock on the member’s wall: its `displayDate`. */
export const historyDisplayTime = ({ localTimestamp, utcTimestamp }: WorkoutHistory): DateTime =>
  parseWallClock(localTimestamp) ?? utcTimestamp;

/** The same of one movement in it, where the time on the wall travels like a moment. */
export const summaryDisplayTime = ({
  localTimestamp,
  timestamp,
}: WorkoutActivityMovementSummary): DateTime =>
  parseWallClock(formatDateTime(localTimestamp)) ?? timestamp;
