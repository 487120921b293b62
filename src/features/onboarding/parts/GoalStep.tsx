/*
 * Frames the steps that select goals: it loads the catalogue, lets the calling page derive the
 * options from it, and shows them as a list. The load and the data take separate ways: useLoad
 * runs the request, while the catalogue itself is read from the store. The choice belongs to the
 * calling page, which gets the taps and passes the chosen ids back in.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { GoalOptionList } from '#features/goals/GoalOptionList.tsx';
import { loadGoalCatalogue } from '#features/goals/saveGoals.ts';
import { onboardingTexts } from '#l10n/onboarding.ts';
import type { Goal, TrainingEffectGoals } from '#models/catalogue/goals.ts';
import { useFromStore } from '#store/appStore.ts';
import type { QuestionnairePageProps } from '../QuestionnairePage.tsx';
import { QuestionnairePage } from '../QuestionnairePage.tsx';

interface GoalStepProps extends Pick<
  QuestionnairePageProps,
  'step' | 'explanation' | 'onContinue'
> {
  /**
   * Narrower than the page's own type, because the text also labels the list of options.
   */
  readonly question: string;
  readonly optionsIn: (catalogue: TrainingEffectGoals) => readonly Goal[];
  /**
   * An array even for steps with a single choice, which pass no id or one.
   */
  readonly chosen: readonly string[];
  readonly onTap: (goalId: string) => void;
  readonly isMultiple?: boolean | undefined;
  readonly offersNone?: boolean | undefined;
}

/**
 * A step that selects goals. If the catalogue of goals can't be loaded, the new member can only
 * retry.
 */
export function GoalStep({
  optionsIn,
  chosen,
  onTap,
  isMultiple,
  offersNone,
  ...page
}: GoalStepProps) {
  const load = useLoad(loadGoalCatalogue);
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  // A catalogue without goals is passed as undefined, just like a missing one, so the list never
  // gets an empty catalogue.
  return (
    <QuestionnairePage {...page} title={onboardingTexts.fitnessProfile}>
      <AsyncContent load={load} value={catalogue?.goals?.length ? catalogue : undefined}>
        {(known) => (
          <GoalOptionList
            label={page.question}
            options={optionsIn(known)}
            {...{ chosen, onTap, isMultiple, offersNone }}
          />
        )}
      </AsyncContent>
    </QuestionnairePage>
  );
}
