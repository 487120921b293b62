/*
 * Computes a member's review of one calendar year from their workout history. `reviewYear` first
 * narrows the history to that year, and derives all totals, favorites and monthly counts from this
 * selection, so they agree with each other.
 */
import { endpoints } from '#api/endpoints.ts';
import { ChartData } from '#models/progress/charts.ts';
import { YearInReviewStat, YearInReviewTopWorkout } from '#models/progress/yearInReview.ts';
import { sumOf } from '../data/lists.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonResponse } from './handler.ts';
import { chartPeriods, isIn } from './periods.ts';
import { coachesIn, movementIdsIn } from './statistics.ts';

/** Returns the year to review, which is the previous year until the end of February. */
function yearToReview(): number {
  const today = new Date();
  // Months count from 0, so 1 is February: on 28 February 2025 the review covers 2024, and from 1
  // March it covers 2025.
  return today.getMonth() < 2 ? today.getFullYear() - 1 : today.getFullYear();
}

function reviewYear({ db, owner }: MockRequest) {
  const endDate = `${yearToReview()}-12-31`;
  // `chartPeriods` reads its end date from query parameters, so they are built here instead of
  // taken from the request.
  const months = chartPeriods('month', new URLSearchParams({ endDate }));
  const isThisYear = isIn({ from: `${yearToReview()}-01-01`, to: endDate });
  const histories = owner.history.filter(({ utcTimestamp }) => isThisYear(utcTimestamp));
  // Sorts a copy, so `histories` keeps its order for the calls below. Without workouts in the
  // year, `best` is undefined.
  const best = histories.toSorted((one, other) => other.totalVolume! - one.totalVolume!)[0];
  // `coachesIn` yields names, which are translated to the coach's ID below.
  const [topCoach] = coachesIn(histories);
  const stat = YearInReviewStat.make({
    totalWorkouts: histories.length,
    totalDuration: sumOf(histories, ({ totalDuration }) => totalDuration),
    totalTimeUnderTension: sumOf(histories, ({ timeUnderTension }) => timeUnderTension),
    totalVolume: sumOf(histories, ({ totalVolume }) => totalVolume),
    totalWork: sumOf(histories, ({ totalWork }) => totalWork),
    topCoach: db.catalogue.coaches.find(({ name }) => name === topCoach)?.id,
    topMovement: movementIdsIn(histories)[0],
    highestVolumeWorkout:
      best && best.totalVolume! > 0
        ? YearInReviewTopWorkout.make({
            workoutId: best.workoutId,
            totalVolume: best.totalVolume,
            totalWork: best.totalWork,
          })
        : undefined,
    totalWorkoutsInMonth: months.map((month) => {
      // A month without workouts still gets an entry, with a total of 0.
      const total = histories.filter(({ utcTimestamp }) => isIn(month)(utcTimestamp)).length;
      return ChartData.make({ date: month.from, total });
    }),
  });
  return jsonResponse(YearInReviewStat, stat);
}

export const yearInReviewHandlers = [handler(endpoints.yearInReview, 'get', reviewYear)];
