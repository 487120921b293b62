import type { DateTime } from '../kernel/dateTime.ts';
import { parseWallClock } from '../kernel/wallClock.ts';
import type { WorkoutHistory } from './workoutHistory.ts';

/** When a workout began, by the clock on the member’s wall: its `displayDate`. */
export const historyDisplayTime = ({ localTimestamp, utcTimestamp }: WorkoutHistory): DateTime =>
  parseWallClock(localTimestamp) ?? utcTimestamp;
