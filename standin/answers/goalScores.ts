import { getISOWeek, getISOWeekYear } from 'date-fns';
import { endpoints } from '#api/endpoints.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { StatisticWeeklyTarget, WeeklyTargetStatistics } from '#models/progress/statistics.ts';
import { MUSCLE_GROWTH, STRENGTH, WEIGHT_LOSS, goalMetrics } from '../worlds/catalogue/goals.ts';
import { groupBy, sumOf } from '../worlds/lists.ts';
import type { Member } from '../worlds/members/member.ts';
import type { Call } from './row.ts';
import { answer, say } from './row.ts';

const setsOf = ({ movementSets = [] }: WorkoutHistory): readonly MovementSet[] =>
  movementSets.flatMap(({ sets = [] }) => sets);

/**
 * The progress that a workout makes towards a goal. For other goals, the number of its sets counts.
 */
const gains: Readonly<Record<string, (history: WorkoutHistory) => number | undefined>> = {
  [MUSCLE_GROWTH]: ({ totalVolume }) => totalVolume,
  [WEIGHT_LOSS]: ({ totalWork }) => totalWork,
  [STRENGTH]: (history) => setsOf(history).filter(({ weight = 0 }) => weight > 50).length,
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
  return scores.map((week, at) => {
    const past = scores.slice(Math.max(0, at - 4), at);
    const usual = sumOf(past, ({ score }) => score) / Math.max(1, past.length);
    return { ...week, target: Math.round(1.05 * (usual || week.score)) };
  });
}

/** False for a week without a target, which is possible for the first week. */
const hasTarget = ({ target }: Week): boolean => target > 0;

/** Returns a list of weeks for each metric, by the metric's id. */
function byMetric(
  { owner, query }: Call,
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

export const goalScoreAnswers = [
  answer(endpoints.metricScores, 'get', (call) =>
    byMetric(call, ({ weekNumber, score }, metricId) =>
      MetricScore.write({ userId: call.owner.userInfo.id, metricId, score, weekNumber }),
    ),
  ),
  answer(endpoints.targetScores, 'get', (call) =>
    byMetric(
      call,
      ({ weekNumber, target }, metricId) =>
        TargetScore.write({
          userId: call.owner.userInfo.id,
          metricId,
          target,
          lowRange: Math.round(0.9 * target),
          highRange: Math.round(1.1 * target),
          weekNumber,
        }),
      hasTarget,
    ),
  ),
  answer(endpoints.weeklyTargetStatistics, 'get', ({ owner }) => {
    const hits = weeksOf(workoutsByWeek(owner), owner.userInfo.goalId ?? STRENGTH).filter(
      (week) => hasTarget(week) && week.score >= 0.9 * week.target,
    );
    const weeklyTargetHits = StatisticWeeklyTarget.make({ total: hits.length });
    return say(WeeklyTargetStatistics, WeeklyTargetStatistics.make({ weeklyTargetHits }));
  }),
];
