/*
 * Stores completed workouts with their calibrations and heart rates. The list of summaries is
 * merged page by page, details are stored under the id of their workout, and the remaining rows
 * replace a whole field. Summaries and details share `decodeWorkoutHistory`, so a program name
 * looks the same in both.
 */
import { HeartRates, HeartRateZones } from '#models/activity/heartRate.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { text } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { change } from '#models/kernel/record.ts';
import { Calibration } from '#models/progress/movementStatistics.ts';
import { endpoints } from '../endpoints.ts';
import { mergePage } from './pages.ts';
import { pageHeader } from './parts.ts';
import { collapseSpaces, ifPresent, listBy, mapped } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

/** Reads a completed workout from any response that contains one. */
export function decodeWorkoutHistory(json: unknown): WorkoutHistory {
  // The name is cleaned after reading, on a changed record. The `&&` passes a missing name
  // through, so `collapseSpaces` only gets text.
  const history = WorkoutHistory.read(json);
  const { programName } = history;
  return change(history, { programName: programName && collapseSpaces(programName) });
}

const histories = listBy(decodeWorkoutHistory);

const workoutSummaries: ResponseReducer = (state, exchange) => {
  // An absent body counts as an empty page, so the merge still runs and has a list to work with.
  const page = ifPresent(histories).read(exchange.response.body) ?? [];
  return {
    totalWorkoutHistories: pageHeader(exchange, 'pg-total'),
    workoutHistories: mergePage(exchange, page, state.workoutHistories, ({ id }) => id),
  };
};

/**
 * Sorts by timestamp, so values at 30, 10 and 20 become 10, 20 and 30. `toSorted` returns a new
 * array and leaves the one that was read unchanged.
 */
const oldestFirst = mapped(HeartRates, (rates) =>
  change(rates, {
    workoutHeartRateValues: rates.workoutHeartRateValues.toSorted(
      (one, other) => one.timestamp - other.timestamp,
    ),
  }),
);

/**
 * Used for both workout and external workout summaries, which therefore share one map of details.
 */
const putSummary = putUnder('workoutHistoryDetails', 'id', { read: decodeWorkoutHistory });
/**
 * Needs `workoutHistoryId` to know where to store the results. One endpoint uses it directly, the
 * other only through the check in `calibrationsOfWorkout`.
 */
const putCalibrations = putUnder(
  'calibrationResults',
  'workoutHistoryId',
  ifPresent(list(Calibration)),
);

/**
 * The URL of this endpoint has no workout id. Callers add it to the parameters if the results
 * belong to a workout.
 */
const calibrationsOfWorkout: ResponseReducer = (state, exchange) =>
  exchange.request.params?.['workoutHistoryId'] === undefined
    ? {}
    : putCalibrations(state, exchange);

/**
 * `calibrationResults` must keep the guarded reducer, because its requests can lack the id that
 * `putCalibrations` stores under.
 */
export const historyRows = [
  on(endpoints.workoutSummaries, workoutSummaries),
  on(endpoints.workoutSummary, putSummary),
  on(endpoints.externalWorkoutSummary, putSummary),
  on(endpoints.workoutCalibrationResult, putCalibrations),
  on(endpoints.calibrationResults, calibrationsOfWorkout),
  on(endpoints.heartRates, putUnder('workoutActivityHeartRates', 'workoutActivityId', oldestFirst)),
  on(endpoints.heartRateZones, replace('heartRateZones', HeartRateZones)),
  on(endpoints.completedWorkouts, replace('completedWorkouts', list(text))),
  on(endpoints.completedPrograms, replace('completedPrograms', list(text))),
];
