/*
 * Stores statistics about movements and muscles. The paged lists, of a measure or of workouts,
 * hold one movement at a time: the reducer looks up what is known for the movement in the path,
 * adds the page and stores a new map with that single entry, next to the total from the header.
 * Summaries and muscle data instead pass through readers that sort or reshape them before they are
 * stored.
 */
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ApiSuccess } from '#models/api/messages.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import { anyJson, integer, text } from '#models/kernel/codecs.ts';
import { list, map } from '#models/kernel/collections.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import type {
  ActivityMovementStatistic,
  MovementStatistic,
} from '#models/progress/movementStatistics.ts';
import {
  MovementSummary,
  MovementTotalStatistic,
  PersonalRecordStatistic,
} from '#models/progress/movementStatistics.ts';
import { MuscleGroupUtilization } from '#models/progress/muscles.ts';
import { endpoints } from '../endpoints.ts';
import { appendPage } from './pages.ts';
import { hasQuery, pageHeader, pathParam } from './parts.ts';
import type { Reader } from './readers.ts';
import { ifPresent, listBy, mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder, replace } from './rows.ts';

const movementId = ({ request }: ApiSuccess): string => pathParam(request, 'movementId');

/** Stores data for a single movement. It replaces that of the previous one, to save memory. */
const ofMovementAlone = <T>(exchange: ApiSuccess, value: T): ReadonlyMap<string, T> =>
  new Map([[movementId(exchange), value]]);

/**
 * Throws if the header is missing. A header that isn't a whole number counts as 0.
 */
const onlyTotal = (exchange: ApiSuccess): ReadonlyMap<string, number> =>
  ofMovementAlone(exchange, pageHeader(exchange, 'pg-total') ?? 0);

const workoutOf = (one: ActivityMovementStatistic): string => one.workoutActivityId;

/**
 * These words are parts of field names in the state, so a new measure needs two matching fields
 * there: one for its values and one for its total.
 */
type Measure = 'Work' | 'Strength' | 'Power' | 'Volume';

/** Stores the values of one measure for a movement, workout by workout. */
const measured =
  (measure: Measure): ResponseReducer =>
  (state, exchange) => {
    // For 'Work', the values go to `movementWorkStatistics` and their total to
    // `movementTotalWorkStatistics`.
    const field = `movement${measure}Statistics` as const;
    const received = MovementTotalStatistic.read(exchange.response.body);
    // The map holds one movement, so after a switch to another this is undefined, and no workouts
    // of the previous movement get into the new list.
    const known = state[field]?.get(movementId(exchange))?.activityMovementStats;
    const all = appendPage(exchange, received.activityMovementStats, known, workoutOf);
    // Only the workouts are merged across pages. The other fields come from the latest response.
    return {
      [`movementTotal${measure}Statistics`]: onlyTotal(exchange),
      [field]: ofMovementAlone(exchange, change(received, { activityMovementStats: all })),
    };
  };

/**
 * Stores the workouts with a movement. If the request was for a single workout, only the caller
 * uses the response.
 */
const workoutsWithMovement: ResponseReducer = ({ movementWorkoutsHistories }, exchange) => {
  // Any query parameter counts as a request for a single workout. Storing its response would
  // replace or mix up the list of all workouts.
  if (hasQuery(exchange)) return {};
  // A missing body counts as an empty page: as the first page it clears the list, as a later one
  // it adds nothing.
  const page = ifPresent(list(WorkoutHistory)).read(exchange.response.body) ?? [];
  const known = movementWorkoutsHistories?.get(movementId(exchange));
  const all = appendPage(exchange, page, known, ({ id }) => id);
  return {
    movementTotalWorkoutsHistories: onlyTotal(exchange),
    movementWorkoutsHistories: ofMovementAlone(exchange, all),
  };
};

const personalRecords: ResponseReducer = (_state, exchange) => ({
  movementPRStatistics: ofMovementAlone(
    exchange,
    list(PersonalRecordStatistic).read(exchange.response.body),
  ),
});

/** Returns the time of an estimate. Those without a valid date come first. */
const timeOf = ({ date = '' }: MovementStatistic): number => parseDateTime(date) ?? 0;

const oldestFirst = mapped(MovementSummary, (summary) =>
  change(summary, {
    oneRepMaxHistory: summary.oneRepMaxHistory?.toSorted(
      (one, other) => timeOf(one) - timeOf(other),
    ),
  }),
);

/** Reads an object with a number for each muscle group. */
const readiness = mapped(map(text, integer), (values) =>
  listBy((name) => ({
    muscleGroup: MuscleGroup.read(name),
    value: values.get(name as string)!,
  })).read([...values.keys()]),
);

/** Reads the trained muscles. Some movements have none. */
const utilizations: Reader<readonly MuscleGroupUtilization[] | undefined> = {
  read(json) {
    // The values are read as any JSON first, so only `utilizations` has to have the right form. If
    // it is missing the result is undefined, which stays distinct from an empty list.
    const all = map(text, anyJson()).read(json).get('utilizations');
    return all === undefined ? undefined : sparseList(MuscleGroupUtilization).read(all);
  },
};

/**
 * The three rows for muscle utilization share one reader, and differ in the field they fill and
 * the name of their key.
 */
export const movementStatisticRows = [
  on(endpoints.movementSummaryStatistics, putUnder('movementDetails', 'movementId', oldestFirst)),
  on(endpoints.movementSummaryWorkStatistics, measured('Work')),
  on(endpoints.movementSummaryStrengthStatistics, measured('Strength')),
  on(endpoints.movementSummaryPowerStatistics, measured('Power')),
  on(endpoints.movementSummaryVolumeStatistics, measured('Volume')),
  on(endpoints.movementSummaryPRStatistics, personalRecords),
  on(endpoints.workoutActivityMovementSummaryStatistics, workoutsWithMovement),
  on(endpoints.muscleReadiness, replace('muscleReadiness', readiness)),
  on(
    endpoints.workoutMuscleUtilization,
    putUnder('workoutMuscleUtilizations', 'workoutId', utilizations),
  ),
  on(
    endpoints.workoutSummaryMuscleUtilization,
    putUnder('workoutSummaryMuscleUtilizations', 'id', utilizations),
  ),
  on(
    endpoints.movementMuscleUtilization,
    putUnder('movementMuscleUtilizations', 'movementId', utilizations),
  ),
];
