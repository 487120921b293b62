/*
 * Computes the statistics of one movement from the owner's workouts, anew for each request.
 * `boutsOf` flattens the history into one bout for each summary of the movement, and the handlers
 * total, compare or regroup these bouts. `measures` turns a summary into the number for a type of
 * record. The first bout is taken as the latest and the last as the earliest, so `owner.history`
 * must be ordered from newest to oldest.
 */
import { endpoints } from '#api/endpoints.ts';
import {
  WorkoutActivityMovementSet,
  WorkoutActivityMovementSummary,
  WorkoutHistory,
} from '#models/activity/workoutHistory.ts';
import type { PersonalRecordType } from '#models/catalogue/movementSet.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import {
  ActivityMovementStatistic,
  MaxMovementStat,
  MovementStatistic,
  MovementSummary,
  MovementTotalStatistic,
  PersonalRecordStatistic,
} from '#models/progress/movementStatistics.ts';
import { wallClock } from '../data/days.ts';
import { groupBy, sumOf } from '../data/lists.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { paginate } from './paging.ts';
import { measures, withRecords } from './records.ts';

/** One movement in one workout of the member. */
interface Bout {
  readonly history: WorkoutHistory;
  readonly summary: MovementSummary;
}

/** Returns all occurrences of the movement, newest first. */
const boutsOf = ({ owner, params }: MockRequest): readonly Bout[] =>
  owner.history.flatMap((history) =>
    (history.movementSets ?? [])
      .filter(({ movementId }) => movementId === params['movementId'])
      .map((summary) => ({ history, summary })),
  );

/**
 * Needs at least one bout, because `reduce` without a start value throws on an empty array. Only a
 * greater value replaces the current one, so with values of 50, 60 and 60 the first 60 wins, which
 * is the newer of the two.
 */
const best = (bouts: readonly Bout[], measure: (summary: MovementSummary) => number): Bout =>
  bouts.reduce((one, other) => (measure(other.summary) > measure(one.summary) ? other : one));

/**
 * Creates the handler for one type of record, so the endpoints differ only in their measure.
 */
function measured(type: PersonalRecordType) {
  return (request: MockRequest): MockResponse => {
    const bouts = boutsOf(request);
    const measure = measures[type];
    // Searches all bouts before paging, so the record is that of the whole history. A page that
    // doesn't contain it marks none of its items.
    const record = bouts.length > 0 ? best(bouts, measure) : undefined;
    const { items, headers } = paginate(request, bouts);
    // The record is recognized by identity and not by value, so an equal result in another workout
    // isn't marked too. This needs the paged items to be the same objects as in `bouts`.
    const activityMovementStats = items.map((bout) =>
      ActivityMovementStatistic.make({
        workoutActivityId: bout.history.id,
        date: dateTime.write(bout.history.utcTimestamp) as string,
        value: Math.round(measure(bout.summary)),
        blockNumber: bout.summary.blockNumber,
        isCurrentPr: bout === record,
      }),
    );
    const movementId = request.params['movementId']!;
    const statistic = MovementTotalStatistic.make({ movementId, activityMovementStats });
    return { ...jsonResponse(MovementTotalStatistic, statistic), headers };
  };
}

function summarize(request: MockRequest): MockResponse {
  const bouts = boutsOf(request);
  const movement = request.db.catalogue.movement(request.params['movementId']!);
  // An unknown movement isn't found, whereas a known one that the member has never done gets a
  // summary with a volume of 0.
  if (!movement) return notFound;
  const { id: movementId, name: movementName, imageAssetId: assetId } = movement;
  const [latest] = bouts;
  if (!latest)
    return jsonResponse(
      MovementSummary,
      MovementSummary.make({ movementId, movementName, assetId, totalVolume: 0 }),
    );
  // Safe to call only after the check for a latest bout, since `best` can't handle an empty list.
  // The value isn't rounded here, unlike in the lists of records.
  const record = (type: PersonalRecordType) => {
    const { history, summary } = best(bouts, measures[type]);
    return MaxMovementStat.make({ value: measures[type](summary), date: history.utcTimestamp });
  };
  const latest1RM = measures.strength(latest.summary);
  // The totals add up all bouts, including several blocks of one workout, and the history of
  // maximums has one entry for each bout. The suggested weight for ten reps is 75 % of the latest
  // strength value, so 80 gives 60.
  const summary = MovementSummary.make({
    movementId,
    movementName,
    assetId,
    totalVolume: sumOf(bouts, ({ summary: { totalVolume } }) => totalVolume),
    totalWork: sumOf(bouts, ({ summary: { totalWork } }) => totalWork),
    totalReps: sumOf(bouts, ({ summary: { totalReps } }) => totalReps),
    totalDuration: sumOf(bouts, ({ summary: { totalDuration } }) => totalDuration),
    lastPerformedDate: latest.history.utcTimestamp,
    latest1RM,
    tenRepSuggestedWeight: Math.round(latest1RM * 0.75),
    maxOneRepMax: record('strength'),
    maxConcentricPower: record('power'),
    maxTotalVolume: record('volume'),
    oneRepMaxHistory: bouts.map(({ history, summary: one }) =>
      MovementStatistic.make({
        oneRepMax: measures.strength(one),
        date: dateTime.write(history.utcTimestamp) as string,
        workoutHistoryId: history.id,
      }),
    ),
  });
  return jsonResponse(MovementSummary, summary);
}

function personalRecords(request: MockRequest): MockResponse {
  const bouts = boutsOf(request);
  // The last bout is the oldest one. If that workout has the movement in several blocks, it is the
  // last of them.
  const first = bouts.at(-1);
  if (!first) return jsonListResponse(PersonalRecordStatistic, []);
  const types = ['strength', 'power', 'volume', 'work'] as const;
  // Each type is measured on the same first bout, while the current record can come from a
  // different bout for each type. With a single bout, both values are equal.
  return jsonListResponse(
    PersonalRecordStatistic,
    types.map((prType) =>
      PersonalRecordStatistic.make({
        prType,
        firstPr: Math.round(measures[prType](first.summary)),
        currentPr: Math.round(measures[prType](best(bouts, measures[prType]).summary)),
        firstSetDate: first.history.utcTimestamp,
      }),
    ),
  );
}

/** Groups the occurrences by workout. A workout can contain the movement in several blocks. */
const workoutsOf = (bouts: readonly Bout[]): readonly WorkoutHistory[] =>
  [...groupBy(bouts, ({ history }) => history.id).values()].map((blocks) => ({
    ...blocks[0]!.history,
    movementSets: blocks.map(({ summary }) => summary),
  }));

/**
 * A movement counts as off the machine if its volume is exactly 0. The test uses the value before
 * rounding, so a volume of 0.4 is written as 0 but still counts as on the machine. Summaries
 * without a block number are put in block 1.
 */
const blockOf = (summary: MovementSummary): WorkoutActivityMovementSet =>
  WorkoutActivityMovementSet.make({
    movementId: summary.movementId,
    movementName: summary.movementName ?? '',
    totalVolume: Math.round(summary.totalVolume),
    totalOnMachineVolume: Math.round(summary.totalVolume),
    totalWork: summary.totalWork,
    offMachine: summary.totalVolume === 0,
    blockNumber: summary.blockNumber ?? 1,
    sets: summary.sets,
  });

function summaryOf(history: WorkoutHistory): WorkoutActivityMovementSummary {
  // Takes out the fields that get another name or are converted below, so that `rest` doesn't
  // carry them along under their old names.
  const {
    utcTimestamp: timestamp,
    totalDuration: duration,
    totalVolume,
    repGoalPercentage,
    movementSets = [],
    ...rest
  } = history;
  // `rest` comes first so that the fields after it win, such as the local time computed from the
  // timestamp. The `&&` passes on a missing number as undefined, which `Math.round` would turn
  // into NaN. Without an end time, the start is used.
  return WorkoutActivityMovementSummary.make({
    ...rest,
    isBaselineWorkout: false,
    timestamp,
    localTimestamp: parseDateTime(wallClock(timestamp))!,
    endTime: history.endTime ?? timestamp,
    duration,
    totalVolume: totalVolume && Math.round(totalVolume),
    repGoalPercentage: repGoalPercentage && Math.round(repGoalPercentage),
    movementSets: movementSets.map(blockOf),
  });
}

function listWorkouts(request: MockRequest): MockResponse {
  // Grouping before paging makes a page count workouts and not blocks.
  const histories = workoutsOf(boutsOf(request));
  const activityId = request.query.get('workoutActivityId');
  // A request for one activity gets a single object of another model, without paging headers. An
  // activity without this movement isn't found, even if it exists.
  if (activityId !== null) {
    const history = histories.find(({ id }) => id === activityId);
    return history ? jsonResponse(WorkoutActivityMovementSummary, summaryOf(history)) : notFound;
  }
  const { items, headers } = paginate(request, histories);
  // Compares with all grouped workouts and not just this page. They contain only the bouts of this
  // movement, so other movements play no part in the records.
  const described = items.map((history) => withRecords(history, histories));
  return { ...jsonListResponse(WorkoutHistory, described), headers };
}

export const movementStatisticHandlers = [
  handler(endpoints.movementSummaryStatistics, 'get', summarize),
  handler(endpoints.movementSummaryWorkStatistics, 'get', measured('work')),
  handler(endpoints.movementSummaryStrengthStatistics, 'get', measured('strength')),
  handler(endpoints.movementSummaryPowerStatistics, 'get', measured('power')),
  handler(endpoints.movementSummaryVolumeStatistics, 'get', measured('volume')),
  handler(endpoints.movementSummaryPRStatistics, 'get', personalRecords),
  handler(endpoints.workoutActivityMovementSummaryStatistics, 'get', listWorkouts),
];
