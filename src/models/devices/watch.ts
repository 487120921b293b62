import type { DateTime, Duration } from '../kernel/dateTime.ts';
import type {
  PigeonProgressBarItemShape,
  PigeonProgressBarItemType,
  PigeonWorkoutState,
} from './nativeWatch.ts';

/** What the phone measured during a workout. */
export interface MobileWorkoutInfo {
  readonly startTime: DateTime;
  readonly endTime: DateTime;
  readonly duration: Duration;
  readonly caloriesBurned?: number | undefined;
}

/** What the watch measured during a workout. */
export interface WatchWorkoutInfo {
  readonly maxHeartRate: number;
  readonly avgHeartRate: number;
  readonly minHeartRate: number;
  readonly caloriesBurned?: number | undefined;
}

export interface WatchWorkoutProgressBarItem {
  readonly id: string;
  /** Its share of the bar. */
  readonly size: number;
  readonly type: PigeonProgressBarItemType;
  readonly shape: PigeonProgressBarItemShape;
}

/** What the watch is told about the workout on the phone. */
export interface WorkoutWatchStateDataFlags {
  readonly freeLift: boolean;
  readonly paused: boolean;
  readonly atLeastOneSetCompleted: boolean;
  readonly lastWorkoutSaved: boolean;
  readonly workoutHasNoMovements: boolean;
  readonly weightControlHidden: boolean;
  readonly liveWorkout: boolean;
  readonly setInProgress: boolean;
}

export const initialWatchFlags: WorkoutWatchStateDataFlags = {
  freeLift: false,
  paused: false,
  atLeastOneSetCompleted: false,
  lastWorkoutSaved: false,
  workoutHasNoMovements: false,
  weightControlHidden: true,
  liveWorkout: false,
  setInProgress: false,
};

export interface WorkoutWatchWrappedStateData {
  readonly state: PigeonWorkoutState;
  readonly flags: WorkoutWatchStateDataFlags;
  readonly pauseDuration?: number | undefined;
}
