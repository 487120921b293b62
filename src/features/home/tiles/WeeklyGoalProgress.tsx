/*
 * Draws the ring of one goal for the week, with the score in its center. The ring's data is
 * computed once from the week and used for both the drawing and the decision what to say: a check
 * mark when the target is reached, an invitation to work out at a score of 0, or else the amount
 * that is missing. A tap on the score explains the metric.
 */
import { Check, Info } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { CircleIconBadge } from '#design/figures/CircleIconBadge.tsx';
import { goalArcs } from '#design/figures/goalArcs.ts';
import { GoalRing } from '#design/figures/GoalRing.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { HighlightedPhrasesText } from '#design/text/HighlightedPhrasesText.tsx';
import { explainMetric } from '#features/goals/explainGoals.ts';
import type { ChosenGoal, GoalWeek } from '#features/goals/goalWeeks.ts';
import { ringOf } from '#features/goals/goalWeeks.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { goalFigure, goalTexts, goalUnitLabel } from '#l10n/records/goalTexts.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import css from './WeeklyGoalProgress.module.css';

interface WeeklyGoalProgressProps extends ChosenGoal {
  readonly week: GoalWeek;
  /** True if the goal is visible. Starts the animation of the ring. */
  readonly isCurrent: boolean;
}

/**
 * Suggests a workout for the goal and highlights the goal's name within the sentence.
 */
function GetStarted({ name }: Pick<Goal, 'name'>) {
  const { vowels, articleA, articleAn } = commonTexts;
  // Goes by the first letter, not by the sound: a name starting with "E" takes "an" if the vowels
  // contain "e".
  const article = vowels.includes(name.charAt(0).toLowerCase()) ? articleAn : articleA;
  return (
    <HighlightedPhrasesText
      text={homeTexts.doGoalWorkout(`${article} ${name}`)}
      phrases={[{ text: name }]}
      className={css.advice}
    />
  );
}

interface UntilTargetProps {
  readonly goal: Goal;
  /**
   * Distance from the score to the lower end of the range, in the unit of the goal.
   */
  readonly missing: number;
}

/**
 * The unit gets the same number as the figure, so that its wording can match the amount.
 */
const UntilTarget = ({ goal, missing }: UntilTargetProps) => (
  <div className={css.missing}>
    <b>{goalFigure(goal, missing)}</b> {goalUnitLabel(goal, missing)}
    <div className={css.caption}>{homeTexts.untilTarget}</div>
  </div>
);

/** The progress this week for one goal. */
export function WeeklyGoalProgress({ goal, kind, week, isCurrent }: WeeklyGoalProgressProps) {
  const { score, range } = week;
  // The same ring data goes to goalArcs and GoalRing, so the check mark and the color of the dot
  // follow from what the ring is given.
  const ring = ringOf(week);
  const { isReached, isExceeded } = goalArcs(ring);
  const { own, needsUnit } = goalTexts(goal);
  // The three messages exclude each other. With a range starting at 110 and a score of 7, the
  // member is told that 103 are missing. A score above 0 without a range gets no such message, as
  // there is nothing to subtract from.
  return (
    <div className={css.ring} data-testid={`e2e:${goal.id}-weekly-goal-progress`}>
      <GoalRing {...ring} kind={kind} animate={isCurrent}>
        <Tappable
          className={css.value}
          cta={{ buttonText: 'Metrics More Info' }}
          onTap={() => explainMetric(goal)}
        >
          <span className={css.name}>
            <span
              className={css.dot}
              style={{ background: `var(--goalColor${isExceeded ? 'Deep' : ''}-${kind})` }}
            />
            {own}
            <Icon of={Info} size={14} />
          </span>
          <span className={css.score}>
            {goalFigure(goal, score)}
            {needsUnit && <small> {goalUnitLabel(goal, score)}</small>}
          </span>
        </Tappable>
        {isReached && (
          <CircleIconBadge
            icon={Check}
            size={32}
            color="#ffffff"
            background={`var(--goalColorDeep-${kind})`}
          />
        )}
        {!isReached && score === 0 && <GetStarted name={goal.name} />}
        {!isReached && score > 0 && range && (
          <UntilTarget goal={goal} missing={range.lowRange - score} />
        )}
      </GoalRing>
    </div>
  );
}
