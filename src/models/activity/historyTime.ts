import type { DateTime } from '../kernel/dateTime.ts';
import { formatDateTime } from '../kernel/dateTime.ts';
import { parseWallClock } from '../kernel/wallClock.ts';
import type { WorkoutActivityMovementSummary, WorkoutHistory } from './workoutHistory.ts';

/**
 * Returns the start of a workout in its original local time, even if the member is now in another
 * time zone.
 */
export const historyDisplayTime = ({ localTimestamp, utcTimestamp }: WorkoutHistory): DateTime =>
  parseWallClock(localTimestamp) ?? utcTimestamp;

/**
 * Like `historyDisplayTime`, for one movement of a workout. Its `localTimestamp` has already been
 * parsed as a `DateTime`, so it is converted back first.
 */
export const summaryDisplayTime = ({
  localTimestamp,
  timestamp,
}: WorkoutActivityMovementSummary): DateTime =>
  parseWallClock(formatDateTime(localTimestamp)) ?? timestamp;
