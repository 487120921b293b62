import type { DateTime, Duration } from '../kernel/dateTime.ts';
import type {
  PigeonProgressBarItemShape,
  PigeonProgressBarItemType,
  PigeonWorkoutState,
} from './nativeWatch.ts';

/** Measurements of the phone during a workout. */
export interface MobileWorkoutInfo {
  readonly startTime: DateTime;
  readonly endTime: DateTime;
  readonly duration: Duration;
  readonly caloriesBurned?: number | undefined;
}

/** Measurements of the watch during a workout. */
export interface WatchWorkoutInfo {
  readonly maxHeartRate: number;
  readonly avgHeartRate: number;
  readonly minHeartRate: number;
  readonly caloriesBurned?: number | undefined;
}

export interface WatchWorkoutProgressBarItem {
  readonly id: string;
  /** Share of the bar's width, from 0 to 1. */
  readonly size: number;
  readonly type: PigeonProgressBarItemType;
  readonly shape: PigeonProgressBarItemShape;
}

/** State of the phone's workout that is sent to the watch. */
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
