import { getISOWeek, getISOWeekYear } from 'date-fns';
import { endpoints } from '#api/endpoints.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { goalIds } from '#models/catalogue/goalIds.ts';
import { MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { StatisticWeeklyTarget, WeeklyTargetStatistics } from '#models/progress/statistics.ts';
import { goalMetrics } from '../data/catalogue/goals.ts';
import { groupBy, sumOf } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonResponse } from './handler.ts';

const setsOf = ({ movementSets = [] }: WorkoutHistory): readonly MovementSet[] =>
  movementSets.flatMap(({ sets = [] }) => sets);

/**
 * The progress that a workout makes towards a goal. For other goals, the number of its sets counts.
 */
const gains: Readonly<Record<string, (history: WorkoutHistory) => number | undefined>> = {
  [goalIds.muscleGrowth]: ({ totalVolume }) => totalVolume,
  [goalIds.weightLoss]: ({ totalWork }) => totalWork,
  [goalIds.strength]: (history) => setsOf(history).filter(({ weight = 0 }) => weight > 50).length,
};
const countSets = (history: WorkoutHistory) => setsOf(history).length;

/** Returns the week in the format of the app: 202603 is the third ISO week of 2026. */
const weekKey = (date: Date): number => getISOWeekYear(date) * 100 + getISOWeek(date);

interface Week {
  readonly weekNumber: number;
  readonly score: number;
  readonly target: number;
}

/** Groups the member's workouts by week, oldest first. */
function workoutsByWeek({ history }: Member) {
  const byWeek = groupBy(history.toReversed(), ({ utcTimestamp }) => weekKey(toDate(utcTimestamp)));
  const thisWeek = weekKey(new Date());
  // The current week has a target even before the first workout.
  if (byWeek.size > 0 && !byWeek.has(thisWeek)) byWeek.set(thisWeek, []);
  return byWeek;
}

/**
 * Returns the score and target of each week. The target is slightly above the average of the last
 * four weeks.
 */
function weeksOf(byWeek: ReturnType<typeof workoutsByWeek>, metricId: string): readonly Week[] {
  const gain = gains[metricId] ?? countSets;
  const scores = Array.from(byWeek, ([weekNumber, workouts]) => ({
    weekNumber,
    score: sumOf(workouts, gain),
  }));
  return scores.map((week, index) => {
    const past = scores.slice(Math.max(0, index - 4), index);
    const usual = sumOf(past, ({ score }) => score) / Math.max(1, past.length);
    return { ...week, target: Math.round(1.05 * (usual || week.score)) };
  });
}

/** False for a week without a target, which is possible for the first week. */
const hasTarget = ({ target }: Week): boolean => target > 0;

/** Returns a list of weeks for each metric, by the metric's id. */
function byMetric(
  { owner, query }: MockRequest,
  describe: (week: Week, metricId: string) => Json,
  isTold: (week: Week) => boolean = () => true,
) {
  const from = Number(query.get('startWeek') ?? 0);
  const to = Number(query.get('endWeek') ?? Infinity);
  const metrics = goalMetrics.filter(
    ({ id }) => !query.has('metricId') || query.get('metricId') === id,
  );
  const byWeek = workoutsByWeek(owner);
  const entries = metrics.map(({ id }) => {
    const weeks = weeksOf(byWeek, id).filter(
      (week) => week.weekNumber >= from && week.weekNumber <= to && isTold(week),
    );
    return [id, weeks.map((week) => describe(week, id))] as const;
  });
  return { body: Object.fromEntries(entries.filter(([, weeks]) => weeks.length > 0)) };
}

export const goalScoreHandlers = [
  handler(endpoints.metricScores, 'get', (request) =>
    byMetric(request, ({ weekNumber, score }, metricId) =>
      MetricScore.write({ userId: request.owner.userInfo.id, metricId, score, weekNumber }),
    ),
  ),
  handler(endpoints.targetScores, 'get', (request) =>
    byMetric(
      request,
      ({ weekNumber, target }, metricId) =>
        TargetScore.write({
          userId: request.owner.userInfo.id,
          metricId,
          target,
          lowRange: Math.round(0.9 * target),
          highRange: Math.round(1.1 * target),
          weekNumber,
        }),
      hasTarget,
    ),
  ),
  handler(endpoints.weeklyTargetStatistics, 'get', ({ owner }) => {
    const hits = weeksOf(workoutsByWeek(owner), owner.userInfo.goalId ?? goalIds.strength).filter(
      (week) => hasTarget(week) && week.score >= 0.9 * week.target,
    );
    const weeklyTargetHits = StatisticWeeklyTarget.make({ total: hits.length });
    return jsonResponse(WeeklyTargetStatistics, WeeklyTargetStatistics.make({ weeklyTargetHits }));
  }),
];
