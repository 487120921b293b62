/*
 * Lets the new member choose one primary goal and hands its id to the secondary step as a page
 * parameter. This step saves nothing.
 */
import { useState } from 'react';
import { primaryOptions } from '#features/goals/goalChoices.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { goTo } from '#navigation/navigator.ts';
import { GoalStep } from './parts/GoalStep.tsx';

export function SignUpPrimaryGoalScreen() {
  // Undefined until the first tap, which keeps Continue disabled. Another tap replaces the id.
  const [goalId, setGoalId] = useState<string>();
  return (
    <GoalStep
      step="signUpPrimaryGoal"
      question={goalsTexts.primaryGoalScreenTitle}
      explanation={goalsTexts.primaryGoalScreenDescription}
      optionsIn={primaryOptions}
      chosen={goalId === undefined ? [] : [goalId]}
      onTap={setGoalId}
      onContinue={
        goalId === undefined
          ? undefined
          : () => goTo('signUpSecondaryGoal', { primaryGoalId: goalId })
      }
    />
  );
}
