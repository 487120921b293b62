/*
 * Calculates a member's statistics from the workout history on each request; nothing is cached.
 * The histories are first limited to the requested period and then passed to a function for each
 * group of figures. These share helpers that sum, find maxima, divide into weeks and rank by
 * frequency. The lifetime totals use the same helpers on the whole history, so both answers count
 * movements and programs in the same way.
 */
import { differenceInCalendarWeeks } from 'date-fns';
import { endpoints } from '#api/endpoints.ts';
import { isFreeLift } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { Coach } from '#models/catalogue/coach.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import {
  CompletedProgram,
  StatisticMovement,
  StatisticPrograms,
  StatisticTotals,
  StatisticVolume,
  StatisticWorkouts,
} from '#models/progress/statistics.ts';
import { Streaks } from '#models/progress/streaks.ts';
import type { MockDatabase } from '../data/database.ts';
import { groupBy, sumOf } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonResponse } from './handler.ts';
import { askedPeriod, isIn } from './periods.ts';
import { streaksOf } from './streaks.ts';

type Histories = readonly WorkoutHistory[];

const durationOf = (history: WorkoutHistory) => history.totalDuration;
const volumeOf = (history: WorkoutHistory) => history.totalVolume;
const workOf = (history: WorkoutHistory) => history.totalWork;
const tensionOf = (history: WorkoutHistory) => history.timeUnderTension;

/**
 * The 0 covers an empty list, for which Math.max alone would return -Infinity.
 */
const most = (numbers: readonly number[]): number => Math.max(0, ...numbers);

/**
 * Groups by the number of calendar weeks since 1970, with weeks that start on Monday. Counting
 * from a fixed date keeps the same week of different years apart. Weeks without a workout have no
 * group.
 */
const weeksOf = (histories: Histories): readonly Histories[] => [
  ...groupBy(histories, ({ utcTimestamp }) =>
    differenceInCalendarWeeks(toDate(utcTimestamp), 0, { weekStartsOn: 1 }),
  ).values(),
];

/** Returns the unique values, most frequent first. */
function ranked<T>(values: readonly T[]): readonly T[] {
  // For a, b, b the groups have sizes 1 and 2, so the result is b, a. Sorting is stable, so groups
  // of equal size keep their order. A group has at least one value, which is why the first can be
  // taken unchecked.
  const groups = [...groupBy(values, (value) => value).values()];
  return groups.toSorted((one, other) => other.length - one.length).map(([value]) => value!);
}

/**
 * A movement counts once for each of its entries in a workout, not for each set.
 */
export const movementIdsIn = (histories: Histories): readonly string[] =>
  ranked(
    histories.flatMap(({ movementSets }) => (movementSets ?? []).map((one) => one.movementId)),
  );

/**
 * flatMap drops the empty array, so workouts without a coach don't take part in the ranking.
 */
export const coachesIn = (histories: Histories): readonly string[] =>
  ranked(histories.flatMap(({ coachName }) => coachName ?? []));

function workoutStatistic(histories: Histories): StatisticWorkouts {
  // Averages per week cover only weeks with a workout: six workouts in two such weeks give 3,
  // however long the break between them. The divisor is at least 1, so an empty history gives 0
  // and not NaN.
  const weeks = weeksOf(histories);
  // Free lifts can have the type "custom" too. They are excluded from the custom workouts so that
  // none is counted in both totals.
  return StatisticWorkouts.make({
    total: histories.length,
    totalDuration: sumOf(histories, durationOf),
    totalTimeUnderTension: sumOf(histories, tensionOf),
    maxWorkoutDuration: most(histories.map(durationOf)),
    avgWorkoutDuration: sumOf(histories, durationOf) / Math.max(1, histories.length),
    maxWorkoutsPerWeek: most(weeks.map((week) => week.length)),
    avgWorkoutsPerWeek: histories.length / Math.max(1, weeks.length),
    totalCustomWorkouts: histories.filter(
      (history) => history.workoutType === 'custom' && !isFreeLift(history),
    ).length,
    totalFreeliftWorkouts: histories.filter(isFreeLift).length,
  });
}

function volumeStatistic(histories: Histories): StatisticVolume {
  const weeks = weeksOf(histories);
  const total = sumOf(histories, volumeOf);
  // The weekly maximum compares the sums of whole weeks, so it can be higher than the volume of
  // any single workout.
  return StatisticVolume.make({
    total,
    maxVolumeInWorkout: most(histories.map((history) => volumeOf(history) ?? 0)),
    maxVolumeInAWeek: most(weeks.map((week) => sumOf(week, volumeOf))),
    avgVolumePerWorkout: total / Math.max(1, histories.length),
    avgVolumePerWeek: total / Math.max(1, weeks.length),
  });
}

function programStatistic(
  { catalogue }: MockDatabase,
  { enrollments, history }: Member,
): StatisticPrograms {
  // Two sources are used: the list of completed programs comes from the enrollments, the figures
  // from workouts that carry an enrollment id.
  const completed = enrollments.filter(({ status }) => status === 'completed');
  const inPrograms = history.filter(({ programEnrollmentId }) => programEnrollmentId !== undefined);
  // The total counts different enrollments, so a program that was done twice counts as two, and
  // one without any workout yet isn't counted. The name lookup requires that each completed
  // program is in the catalogue.
  return StatisticPrograms.make({
    total: new Set(inPrograms.map(({ programEnrollmentId }) => programEnrollmentId)).size,
    totalProgramVolume: sumOf(inPrograms, volumeOf),
    totalProgramWorkouts: inPrograms.length,
    totalDuration: sumOf(inPrograms, durationOf),
    programs: completed.map(({ id, programId }) =>
      CompletedProgram.make({ name: catalogue.program(programId)!.name, subscriptionId: id }),
    ),
  });
}

/**
 * The period limits workouts, volumes, movements and coaches. The program figures are calculated
 * from the owner's whole history.
 */
function allStatistics({ db, owner, query }: MockRequest): MockResponse {
  const isAsked = isIn(askedPeriod(query));
  const histories = owner.history.filter(({ utcTimestamp }) => isAsked(utcTimestamp));
  // Ranked by frequency, so the first id is the top movement. It is undefined if the period has no
  // movements.
  const movementIds = movementIdsIn(histories);
  // The top coaches are added only for a monthly review; otherwise the spread of false adds no
  // field. Each coach named in the history must exist in the catalogue, because the lookup by name
  // isn't checked.
  return {
    body: {
      workouts: StatisticWorkouts.write(workoutStatistic(histories)),
      volumes: StatisticVolume.write(volumeStatistic(histories)),
      movements: StatisticMovement.write(
        StatisticMovement.make({
          total: movementIds.length,
          movementIds,
          topMovement: movementIds[0],
        }),
      ),
      programs: StatisticPrograms.write(programStatistic(db, owner)),
      ...(query.get('isMonthlyReview') === 'true' && {
        topCoaches: coachesIn(histories)
          .slice(0, 3)
          .map((name) => Coach.write(db.catalogue.coaches.find((one) => one.name === name)!)),
      }),
    },
  };
}

/**
 * Completed workouts are listed without duplicates, most frequent first. Completed programs follow
 * the enrollments instead, so a program that was completed twice appears twice.
 */
export const statisticHandlers = [
  handler(endpoints.statistics, 'get', allStatistics),
  handler(endpoints.streaks, 'get', ({ owner }) => jsonResponse(Streaks, streaksOf(owner))),
  handler(endpoints.statisticTotals, 'get', ({ db, owner }) => {
    const { history } = owner;
    // The number of programs is taken from the program statistic, so that it can't differ from the
    // one in the detailed answer.
    const totals = StatisticTotals.make({
      totalWorkouts: history.length,
      totalVolume: sumOf(history, volumeOf),
      totalWork: sumOf(history, workOf),
      totalMovements: movementIdsIn(history).length,
      totalPrograms: programStatistic(db, owner).total,
    });
    return jsonResponse(StatisticTotals, totals);
  }),
  handler(endpoints.completedWorkouts, 'get', ({ owner }) => ({
    body: ranked(
      owner.history.filter(({ completed }) => completed).map(({ workoutId }) => workoutId),
    ),
  })),
  handler(endpoints.completedPrograms, 'get', ({ owner }) => ({
    body: owner.enrollments
      .filter(({ status }) => status === 'completed')
      .map(({ programId }) => programId),
  })),
];
