/*
 * Estimates the calories of a completed workout from the member's body and the state. The first
 * training type other than `other` selects a row of coefficients, whose limited rate applies to
 * the whole duration. Without such a type, the estimates of the sets are added up instead, each
 * from its movement and muscle use. Nothing is stored here: the caller gets a new record.
 */
import type { Gender } from '#models/account/userInfo.ts';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type {
  WorkoutActivityCalories,
  WorkoutActivityComplete,
} from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
import type { TrainingTypeId } from '#models/catalogue/traits.ts';
import { trainingTypes } from '#models/catalogue/workoutValues.ts';
import { ageInYears } from '#models/kernel/calendarDay.ts';
import { selectWorkout } from './programAdjustments.ts';

/**
 * Coefficients for the calories per minute: for each year, pound and inch, plus a constant for the
 * gender. `min` and `max` limit the result.
 */
type Rates = readonly [
  age: number,
  male: number,
  female: number,
  weight: number,
  height: number,
  min: number,
  max: number,
];

/**
 * Rows that several training types share. The position gives each number its meaning, and the type
 * checker can't notice two swapped numbers.
 */
const intervals: Rates = [-0.025813, -0.780664, -1.336807, 0.023372, 0.051445, 3.23, 6.69];
const lifting: Rates = [-0.040691, 4.15865, 3.200304, 0.028032, -0.023424, 3.3, 7.59];

/**
 * `other` has no row, so it must be filtered out before a lookup. Any other training type without
 * a row is a type error.
 */
const RATES: Readonly<Record<Exclude<TrainingTypeId, 'other'>, Rates>> = {
  barre: intervals,
  bootcamp: [-0.041981, 0.503588, -0.648738, 0.020597, 0.068684, 4.04, 8.43],
  boxing: [-0.04106, 1.577146, 0.078521, 0.024043, 0.057767, 4.68, 10.01],
  cardio: [-0.056459, 2.890568, 1.374348, 0.022484, 0.046182, 4.21, 9.21],
  cardioDance: [-0.043126, -1.696011, -2.772096, 0.021239, 0.108255, 4.18, 8.73],
  familyFitness: [-0.022415, 0.086876, -0.213308, 0.024973, 0.027342, 2.41, 6.99],
  golf: lifting,
  highIntensity: intervals,
  kickboxing: [-0.040349, -3.935485, -5.01411, 0.024033, 0.132789, 3.95, 9.32],
  meditation: [0.005121, -0.319326, -0.383509, 0.025369, 0.003664, 2.66, 6.41],
  mobility: [-0.004213, -0.605248, -0.598315, 0.024343, 0.013631, 2.85, 6.18],
  pilates: [-0.020542, -0.030134, -0.20138, 0.02262, 0.024664, 2.92, 5.69],
  preAndPostnatal: [-0.001038, -2.797629, -3.663293, 0.024248, 0.064753, 2.85, 6.96],
  recovery: [-0.006496, 1.948502, 1.659818, 0.024467, -0.018793, 2.96, 6.14],
  sportPerformance: lifting,
  strength: lifting,
  theragun: [0.001084, -0.062262, -0.0987, 0.023378, 0.004129, 2.84, 6.1],
  warmUp: [-0.032529, 1.862003, 1.449812, 0.022466, 0.011665, 3.24, 6.81],
  yoga: [-0.011722, 0.484467, 0.343356, 0.024046, 0.005199, 2.77, 5.95],
};

/**
 * Pounds and inches are what `RATES` expects. The formula for sets converts them to kilograms and
 * meters itself.
 */
interface Body {
  readonly age: number;
  readonly gender: Gender | undefined;
  readonly pounds: number;
  readonly inches: number;
}

/** Returns the value for the member's gender, or the mean if neither applies. */
function bySex({ gender }: Body, male: number, female: number): number {
  if (gender === 'male') return male;
  return gender === 'female' ? female : (male + female) / 2;
}

function caloriesPerMinute(body: Body, [age, male, female, weight, height, min, max]: Rates) {
  const rate =
    age * body.age + bySex(body, male, female) + weight * body.pounds + height * body.inches;
  // The limits apply to the finished sum. For strength, a man of 40 with 150 pounds and 68 inches
  // gets -1.62764 + 4.15865 + 4.2048 - 1.592832 = 5.142978, which lies between 3.3 and 7.59 and
  // stays as it is.
  return Math.min(Math.max(rate, min), max);
}

/** Estimates the calories of a set from its movement. For workouts without a training type. */
function caloriesOfSet(state: AppState, body: Body, { movementId, duration }: WorkoutSetActivity) {
  const region = state.movements?.get(movementId)?.bodyRegion;
  // Stays undefined if no muscle values are loaded for the movement, which leaves the rate
  // unchanged below. An empty list gives 0 instead, and counts as low use.
  const use = state.movementMuscleUtilizations
    ?.get(movementId)
    ?.reduce((sum, muscle) => sum + muscle.value, 0);
  // The starting rate fits a body of 1.7437 meters and 74.4437 kilograms. The next two lines
  // correct it for the difference: a taller body lowers the rate, a heavier one raises it.
  let rate = bySex(body, 8.98, 7.1167);
  rate -= 10.7035 * (body.inches * 0.0254 - 1.7437);
  rate += 0.0972 * (body.pounds * 0.453592 - 74.4437);
  if (region === 'lower') rate += 2.3127;
  if (region === 'upper') rate -= 0.1726;
  // Both limits are exclusive: a sum from 120 to 220 changes nothing.
  if (use !== undefined && use < 120) rate -= 1.6282;
  if (use !== undefined && use > 220) rate += 4.8726;
  return (rate * duration) / 64; // the formula counts 64 seconds per minute
}

/**
 * Estimates the calories of a workout. Undefined if the member's height or weight is missing, or if
 * the workout isn't loaded.
 */
export function estimateWorkoutCalories(
  state: AppState,
  { workoutActivityId, totalDuration, restDuration }: WorkoutActivityComplete,
): WorkoutActivityCalories | undefined {
  const activity = state.workoutActivities?.get(workoutActivityId);
  const { workoutId: id, contentCard } = activity?.skeleton ?? {};
  const { programWorkoutId } = contentCard ?? {};
  const workout = selectWorkout(state, { id, programWorkoutId });
  const { weightPounds, heightInches, gender, dateOfBirth } = state.secureStorage.userInfo ?? {};
  // Compares with undefined, so that only a missing value ends the estimate, not a 0.
  if (!activity || !workout || weightPounds === undefined || heightInches === undefined)
    return undefined;

  // Without a known age, 0 removes the age term from the rate.
  const age = ageInYears(dateOfBirth) ?? 0;
  const body: Body = { age, gender, pounds: weightPounds, inches: heightInches };
  const type = trainingTypes(workout).find((one) => one !== 'other');
  // Rest counts at the same rate as exercise: 1,500 + 300 seconds are 30 minutes. The sets are
  // used only without a type, and their sum starts at 0, so a workout without sets gives 0 rather
  // than undefined.
  const caloriesBurned = type
    ? (caloriesPerMinute(body, RATES[type]) * (totalDuration + restDuration)) / 60
    : activity.workoutSetActivities.reduce((sum, set) => sum + caloriesOfSet(state, body, set), 0);
  // `isUploaded: false` makes an activity that holds this record count as pending in
  // `selectPendingWorkoutActivities`.
  return { algorithm: 'wexal', caloriesBurned, isUploaded: false };
}
