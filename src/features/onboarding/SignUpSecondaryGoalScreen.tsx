/*
 * Adds a secondary goal to the primary one, which arrives as a page parameter and also determines
 * the options through secondaryOptions. Both ids travel on to the tertiary step, still unsaved.
 */
import { useState } from 'react';
import { secondaryOptions } from '#features/goals/goalChoices.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { GoalStep } from './parts/GoalStep.tsx';

export function SignUpSecondaryGoalScreen({ primaryGoalId }: PageProps<'signUpSecondaryGoal'>) {
  // One id at most, so a new tap replaces the earlier choice. While it is undefined, Continue is
  // disabled.
  const [goalId, setGoalId] = useState<string>();
  return (
    <GoalStep
      step="signUpSecondaryGoal"
      question={goalsTexts.secondaryGoalScreenTitle}
      explanation={goalsTexts.secondaryGoalScreenDescription}
      optionsIn={(catalogue) => secondaryOptions(catalogue, primaryGoalId)}
      offersNone
      chosen={goalId === undefined ? [] : [goalId]}
      onTap={setGoalId}
      onContinue={
        goalId === undefined
          ? undefined
          : () => goTo('signUpTertiaryGoal', { primaryGoalId, secondaryGoalId: goalId })
      }
    />
  );
}
