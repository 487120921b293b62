import { useState } from 'react';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { useTask } from '#design/screen/useTask.ts';
import { tertiaryOptions, withTapped } from '#features/goals/goalChoices.ts';
import { saveGoals } from '#features/goals/saveGoals.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { goTo } from '#navigation/navigator.ts';
import { useVisit } from '#navigation/pageLife.ts';
import type { PageProps } from '#navigation/routes.ts';
import { GoalStep } from './parts/GoalStep.tsx';

/** The last of the goals; all are saved here. */
export function SignUpTertiaryGoalScreen({
  primaryGoalId: primaryId,
  secondaryGoalId: secondaryId,
}: PageProps<'signUpTertiaryGoal'>) {
  const [chosen, setChosen] = useState<readonly string[]>([]);
  const visit = useVisit();
  const [, save] = useTask(async () => {
    const isSaved = await withProgressOrBack(() =>
      saveGoals({ primaryId, secondaryId, tertiaryIds: chosen }),
    );
    if (visit.aborted || isSaved === undefined) return;
    if (isSaved) goTo('signUpGoalSummaryScreen', {});
    else showAppSnackBar(goalsTexts.goalsUpdatedError);
  });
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
