/*
 * Lets the member choose several tertiary goals and saves them with the primary and secondary ids,
 * which arrive as page parameters. Until then, the choice exists only in local state, where
 * withTapped works out the new list after each tap.
 */
import { useState } from 'react';
import { useTask } from '#design/hooks/useTask.ts';
import { tertiaryOptions, withTapped } from '#features/goals/goalChoices.ts';
import { saveGoals } from '#features/goals/saveGoals.ts';
import { goalsTexts } from '#l10n/goals.ts';
import type { PageProps } from '#navigation/routes.ts';
import { GoalStep } from './parts/GoalStep.tsx';

/** The last step that selects goals. Saves the goals of all steps. */
export function SignUpTertiaryGoalScreen({
  primaryGoalId: primaryId,
  secondaryGoalId: secondaryId,
}: PageProps<'signUpTertiaryGoal'>) {
  // Continue is disabled while this is empty.
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const [, save] = useTask(async (context) => {
    // All goals go into one call. It is awaited, so a save that fails ends the task here and the
    // summary doesn't open.
    await context.save(() => saveGoals({ primaryId, secondaryId, tertiaryIds: chosen }));
    context.goTo('signUpGoalSummaryScreen', {});
  }, goalsTexts.goalsUpdatedError);
  return (
    <GoalStep
      step="signUpTertiaryGoal"
      question={goalsTexts.tertiaryGoalScreenTitle}
      explanation={goalsTexts.tertiaryGoalScreenDescription}
      optionsIn={(catalogue) => tertiaryOptions(catalogue, primaryId, secondaryId)}
      isMultiple
      offersNone
      chosen={chosen}
      onTap={(id) => setChosen(withTapped(chosen, id))}
      onContinue={chosen.length > 0 ? save : undefined}
    />
  );
}
