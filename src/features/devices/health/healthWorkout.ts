/*
 * Turns a workout history into the record that the native side stores in the phone's health app.
 * Times become milliseconds, and optional figures stay undefined when the history lacks them. It
 * calls no server and changes nothing, so exportWorkouts can repeat it for the same workout after
 * a failed save.
 */
import { timeZoneOffset } from '#host/timeZone.ts';
import { commonTexts } from '#l10n/common.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { preferredCalories, workoutHasNoResults } from '#models/activity/historyFigures.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { computeProgramWorkoutOrdinal } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { TrainingTypeId } from '#models/catalogue/traits.ts';
import { NativeHeartRateSample, NativeWorkout } from '#models/devices/nativeHealth.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { plus, seconds, toDate } from '#models/kernel/dateTime.ts';

const inMillis = (moment: DateTime): number => toDate(moment).getTime();

function titleOf(history: WorkoutHistory): string {
  // The ordinal is undefined for workouts that have no number to show. In that case the title
  // stands alone, without a second line.
  const number = computeProgramWorkoutOrdinal(history);
  const title = workoutHistoryDisplayTitle(history);
  return number === undefined ? title : `${title}\n${commonTexts.workoutNum(number)}`;
}

/** Converts a workout to the format of the phone's health app. */
export function healthWorkoutOf(history: WorkoutHistory): NativeWorkout {
  const { utcTimestamp: start, totalDuration, workoutHeartRate, trainingTypeIds = [] } = history;
  // Without a recorded end time, the end is the start plus the duration. A negative duration
  // counts as 0, so the end can't fall before the start: -5 seconds gives an end equal to the
  // start.
  const end = history.endTime ?? plus(start, seconds(Math.max(0, totalDuration)));
  // The native record takes a single training type, so the first id is used. An empty list gives
  // undefined.
  const [trainingType] = trainingTypeIds;
  const calories = preferredCalories(history)?.caloriesBurned;
  // Heart rate samples count if they lie between start and end, both inclusive, which is why the
  // end is worked out first. Without heart rate data the samples are undefined, not an empty list.
  // Calories are rounded to a whole number, so 312.6 becomes 313.
  return NativeWorkout.make({
    workoutActivityId: history.id,
    totalDurationSeconds: totalDuration,
    startTimeMillis: inMillis(start),
    endTimeMillis: inMillis(end),
    timeZoneOffsetSeconds: timeZoneOffset(historyDisplayTime(history)),
    isGuidedWorkout: history.isGuidedWorkout,
    hasNoRepsOrVolume: workoutHasNoResults(history),
    trainingType: trainingType === undefined ? undefined : TrainingTypeId.read(trainingType),
    calories: calories === undefined ? undefined : Math.round(calories),
    heartRateSource: workoutHeartRate?.heartRateSource || 'hrm', // can be an empty string
    title: titleOf(history),
    heartRateSamples: workoutHeartRate?.workoutHeartRateValues
      // A heart rate of 0 means that the monitor had no signal.
      .filter(({ timestamp, heartRate }) => heartRate > 0 && timestamp >= start && timestamp <= end)
      .map(({ timestamp, heartRate }) =>
        NativeHeartRateSample.make({ beatsPerMinute: heartRate, timeMillis: inMillis(timestamp) }),
      ),
  });
}
