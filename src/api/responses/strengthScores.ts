/*
 * Stores strength scores: their history, their distribution and the current score of each body
 * region. The history is sorted by time and stripped of repeats before the query decides which
 * field receives it. Only the history for all time also keeps the full list and the change in
 * percent.
 */
import type { StrengthScoreType } from '#models/catalogue/traits.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { nullable } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import {
  StrengthScoreActivity,
  StrengthScoreDistribution,
  StrengthScoreRegionActivity,
} from '#models/progress/strengthScore.ts';
import { setEntry } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { PAST_6_MONTHS, PAST_MONTH } from '../scoreLimits.ts';
import { hasQueryFlag, queryParam } from './parts.ts';
import { ifPresent, mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder } from './rows.ts';

type Scores = readonly StrengthScoreActivity[];

/** Removes repeated scores of the same day. */
function withoutRepeats(scores: Scores): Scores {
  const seen = new Set<string>();
  return scores.filter(({ activityTime, overall, upper, core, lower }) => {
    // The key joins the day with the four scores. If the scores are the same at 8:00 and 18:00 on
    // one day, only the first entry stays. A different score on that day, or the same scores on
    // another day, is kept.
    const key = [dayOf(activityTime), overall, upper, core, lower].join();
    // `add` returns the set, which counts as true, so the filter keeps a new key and remembers it
    // in one step.
    return !seen.has(key) && seen.add(key);
  });
}

/** Returns the change from the first to the last score, in percent. */
function allTimeDifference(scores: Scores): number | undefined {
  // Scores of 0 are skipped at both ends. As a first score, 0 would lead to a division by zero,
  // and as a last one it would show a drop of 100 percent.
  const isScored = ({ overall }: StrengthScoreActivity) => overall !== 0;
  const first = scores.find(isScored)?.overall ?? 0;
  const last = scores.findLast(isScored)?.overall ?? 0;
  // From 40 to 50, the result is 25. Without a score above 0 to start from, there's no percentage,
  // and the result is undefined.
  return first > 0 ? ((last - first) / first) * 100 : undefined;
}

const strengthScoreHistory: ResponseReducer = (state, exchange) => {
  const all = sparseList(StrengthScoreActivity)
    .read(exchange.response.body)
    .toSorted((one, other) => one.activityTime - other.activityTime);
  const unique = withoutRepeats(all);
  if (hasQueryFlag(exchange, 'isYearInReview')) return { lastYearStrengthScoreActivities: unique };
  // A limit that equals neither constant leads to the fields for all time below.
  const limit = Number(queryParam(exchange, 'limit'));
  if (limit === PAST_MONTH) return { strengthScoreActivityPastMonth: unique };
  if (limit === PAST_6_MONTHS) return { strengthScoreActivityPast6Months: unique };
  return {
    strengthScoreActivityAllTime: all,
    strengthScoreUniqueActivityAllTime: unique,
    strengthScoreActivityAllTimeDifference:
      allTimeDifference(all) ?? state.strengthScoreActivityAllTimeDifference,
  };
};

/** Stores the distribution of the scores, for all members or one gender. */
const distribution: ResponseReducer = (state, exchange) => ({
  strengthScoreDistributions: setEntry(
    state.strengthScoreDistributions,
    queryParam(exchange, 'gender') ?? 'All',
    nullable(StrengthScoreDistribution).read(exchange.response.body),
  ),
});

const byRegion = mapped(list(StrengthScoreRegionActivity), (scores) => {
  const regions = new Map<StrengthScoreType, StrengthScoreRegionActivity>();
  // Scores without a region are left out. If a region occurs twice, the later score replaces the
  // earlier one.
  for (const score of scores)
    if (score.strengthBodyRegion) regions.set(score.strengthBodyRegion, score);
  return regions;
});

export const strengthScoreRows = [
  on(endpoints.strengthScoreHistory, strengthScoreHistory),
  on(endpoints.strengthScoreDistribution, distribution),
  on(
    endpoints.currentStrengthScores,
    putUnder('currentStrengthScores', 'userId', ifPresent(byRegion)),
  ),
  on(
    endpoints.workoutActivityStrengthScore,
    putUnder('workoutActivityToStrengthScore', 'activityId', nullable(StrengthScoreActivity)),
  ),
];
