/*
 * Shows how one goal stands this week, and hands the earlier weeks to GoalHistoryCard. The goal is
 * first matched to its metric, since scores and targets are looked up by metric id and not by goal
 * id. From the loaded scores goalWeek gets this week's score, target range and change, which feed
 * the check badge, the figures and the chip.
 */
import { Check } from 'lucide';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { goalArcs } from '#design/figures/goalArcs.ts';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatChange, UNKNOWN } from '#l10n/format.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { progressTexts } from '#l10n/progress.ts';
import { goalFigure, goalRange, goalTexts, goalUnitLabel } from '#l10n/records/goalTexts.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { explainMetric, explainWeeklyTarget } from './explainGoals.ts';
import { weekSpan } from './goalHistory.ts';
import { GoalHistoryCard } from './GoalHistoryCard.tsx';
import type { GoalScores } from './goalWeeks.ts';
import { goalWeek, ringOf } from './goalWeeks.ts';
import css from './TrainingGoals.module.css';

/**
 * Passed as fromWhere to the explanations behind the info buttons, which would otherwise report
 * "Home".
 */
const PLACE = 'Training Goals Screen';

interface GoalProgressProps {
  readonly goal: Goal;
  readonly kind: 'focusArea' | 'interest' | 'other';
  readonly scores: GoalScores;
}

/** The member's progress with a goal, in this week and before. */
export function GoalProgress({ goal, kind, scores }: GoalProgressProps) {
  // The same day goes to goalWeek, weekSpan and the history card, so that all parts of the section
  // agree on the current week.
  const today = useToday();
  const { goalMetrics, targetScores, metricScores } = scores;
  const metricId = goalMetrics.find(({ goalId }) => goalId === goal.id)?.id;
  // A goal without a metric shows nothing. Hooks must stay above this return, because the metric
  // can appear in a later render and React needs the same hooks each time.
  if (metricId === undefined) return null;
  const week = goalWeek(goal, scores, today);
  // Without a range the target row shows UNKNOWN. An undefined change hides the chip, while 0
  // still shows it, styled as "same"; -5 would get "less" and 5 "more".
  const { score, range, change } = week;
  const { isReached } = goalArcs(ringOf(week));
  const { own, isScore, about } = goalTexts(goal);
  // The label is chosen for the value it follows. A score has no unit and gives an empty string,
  // without the leading space. For a target range the upper end counts: 2 to 4 takes the label for
  // 4.
  const unit = (value: number) => (isScore ? '' : ` ${goalUnitLabel(goal, value)}`);
  return (
    <section aria-label={goal.name} className={`${css.goal} ${css[kind]}`}>
      <h2 className={css.name}>{goal.name}</h2>
      <div className={css.week}>
        <div>
          <h3 className={css.caption}>{progressTexts.thisWeek}</h3>
          <p className={css.span}>{weekSpan(today)}</p>
        </div>
        {isReached && (
          <CircleIconBadge
            icon={Check}
            size={32}
            color="#ffffff"
            background={`var(--goalColorDeep-${kind})`}
            label={goalsTexts.weeklyTargetReached}
          />
        )}
      </div>
      <div className={css.row}>
        <span className={css.label}>
          {own} <InfoButton about={own} onTap={() => explainMetric(goal, PLACE)} />
        </span>
        <span className={css.figure}>
          {goalFigure(goal, score)}
          {unit(score)}
        </span>
      </div>
      <div className={css.row}>
        <span className={css.label}>
          {goalsTexts.weeklyTarget}{' '}
          <InfoButton about={goalsTexts.weeklyTarget} onTap={() => explainWeeklyTarget(PLACE)} />
        </span>
        <span className={css.figure}>
          {range ? `${goalRange(goal, range)}${unit(range.highRange)}` : UNKNOWN}
        </span>
      </div>
      {change !== undefined && (
        <p className={css.change}>
          <TagChip
            text={`${formatChange(change)}% ${goalsTexts.pastWeek.toLowerCase()}`}
            className={css[change < 0 ? 'less' : change > 0 ? 'more' : 'same']}
          />
        </p>
      )}
      <GoalHistoryCard
        goal={goal}
        kind={kind}
        scores={metricScores.get(metricId)}
        targets={targetScores.get(metricId)}
        today={today}
      />
      <h3 className={css.about}>
        {commonTexts.about} {goal.name}
      </h3>
      <p className={css.aboutText}>{about}</p>
    </section>
  );
}
