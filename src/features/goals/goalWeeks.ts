import { subWeeks } from 'date-fns';
import type { GoalScore } from '#design/figures/goalArcs.ts';
import type { AppState } from '#models/AppState.ts';
import type { Goal, MetricScore, TargetScore } from '#models/catalogue/goals.ts';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { weekKeyOf } from '#models/kernel/isoWeek.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { noInterestId } from './goalChoices.ts';

export interface ChosenGoal {
  readonly goal: Goal;
  readonly kind: 'focusArea' | 'interest';
}

/** Returns the member's focus area, which is the secondary goal, followed by the interests. */
export function useChosenGoals(): readonly ChosenGoal[] {
  // Select the inputs, not the list. A new list after every change of the session would make React
  // discard the home tab while it renders, and render it again in a single task.
  const chosen = useFromStore((state) => selectSignedInMember(state)?.goals) ?? [];
  const goals = useFromStore((state) => state.trainingEffectGoals?.goals) ?? [];
  const metrics = useFromStore((state) => state.goalMetrics) ?? [];
  const ofTier = (tier: number) =>
    chosen
      .filter((one) => one.tier === tier && one.goalId !== noInterestId)
      .flatMap(({ goalId }) => goals.filter(({ id }) => id === goalId))
      .filter(({ id }) => metrics.some(({ goalId }) => goalId === id));
  return [
    ...ofTier(2)
      .slice(0, 1)
      .map((goal) => ({ goal, kind: 'focusArea' }) as const),
    ...ofTier(3).map((goal) => ({ goal, kind: 'interest' }) as const),
  ];
}

export interface GoalWeek {
  readonly score: number;
  /** The target range. Undefined if the goal was just chosen and has no target yet. */
  readonly range: Pick<TargetScore, 'lowRange' | 'highRange'> | undefined;
  /** Change of the target since last week, in percent. */
  readonly change: number | undefined;
}

export type GoalScores = {
  readonly [Name in 'goalMetrics' | 'targetScores' | 'metricScores']: NonNullable<AppState[Name]>;
};

/** Returns the metrics, targets and scores of all goals. Undefined until they have loaded. */
export const selectGoalScores = createMemoizedSelector(
  ({ goalMetrics, targetScores, metricScores }) =>
    goalMetrics && targetScores && metricScores && { goalMetrics, targetScores, metricScores },
);

/**
 * Returns the score and target of a goal in the week of this day. Without a new target, the old one
 * is used.
 */
export function goalWeek({ id }: Goal, scores: GoalScores, today: string): GoalWeek {
  const date = toDate(startOfDay(today));
  const metricId = scores.goalMetrics.find(({ goalId }) => goalId === id)?.id ?? '';
  const targets = scores.targetScores.get(metricId) ?? [];
  const inWeek = <One extends MetricScore | TargetScore>(list: readonly One[], of: Date) =>
    list.find(({ weekNumber }) => weekNumber === weekKeyOf(of));
  const current = inWeek(targets, date) ?? targets[0];
  const last = targets.length > 1 ? (inWeek(targets, subWeeks(date, 1))?.target ?? 0) : 0;
  return {
    score: Math.round(inWeek(scores.metricScores.get(metricId) ?? [], date)?.score ?? 0),
    range: current && {
      lowRange: Math.round(current.lowRange),
      highRange: Math.round(current.highRange),
    },
    change:
      current && current.target > 0 && last > 0
        ? Math.round((100 * (current.target - last)) / last)
        : undefined,
  };
}

/** Returns the values for the ring of a goal. */
export const ringOf = ({ score, range }: GoalWeek): GoalScore => ({
  score,
  rangeTop: range?.highRange ?? 0,
  rangeBottom: range?.lowRange,
});
