import { useState } from 'react';
import { primaryOptions } from '#features/goals/goalChoices.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { goTo } from '#navigation/navigator.ts';
import { GoalStep } from './parts/GoalStep.tsx';

export function SignUpPrimaryGoalScreen() {
  const [goalId, setGoalId] = useState<string>();
  return (
    <GoalStep
      step="signUpPrimaryGoal"
      question={summariesTexts.primaryGoalScreenTitle}
      explanation={summariesTexts.primaryGoalScreenDescription}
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
