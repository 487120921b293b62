/*
 * Asks three questions on one page: for a primary goal, a secondary goal and up to two others.
 * From the catalogue, the saved member and the unsaved draft, goalSteps derives the options and
 * choices of each step, and both the view and the save use that result. Taps change only the
 * draft; goals are sent with Done on the last step.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { loadMember } from '#features/profile/saveProfile.ts';
import { commonTexts } from '#l10n/common.ts';
import { goalsTexts } from '#l10n/goals.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { withTapped } from './goalChoices.ts';
import type { GoalDraft } from './goalDraft.ts';
import { goalSteps } from './goalDraft.ts';
import { GoalOptionList } from './GoalOptionList.tsx';
import css from './PrimaryGoalScreen.module.css';
import { loadGoalCatalogue, saveGoals } from './saveGoals.ts';
import { SlidingSteps } from './SlidingSteps.tsx';

const texts = goalsTexts;
/**
 * Indexed by step like the result of goalSteps, so both must keep the same order.
 */
const questions = [
  [texts.primaryGoalScreenTitle, texts.primaryGoalScreenDescription],
  [texts.secondaryGoalScreenTitle, texts.secondaryGoalScreenDescription],
  [texts.tertiaryGoalScreenTitle, texts.tertiaryGoalScreenDescription],
] as const;

/** Lets the member choose a primary goal, a secondary goal and other goals, in three steps. */
export function PrimaryGoalScreen({ close }: PageProps<'primaryGoal'>) {
  const load = useLoad(loadGoalCatalogue);
  // The state of this load is dropped, so AsyncContent waits only for the catalogue and offers a
  // retry only for that.
  useLoad(loadMember);
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  const member = useFromStore(selectSignedInMember);
  // Starts empty, so until the first tap the steps rest on the catalogue and the member alone.
  const [draft, setDraft] = useState<GoalDraft>({});
  // The shown step, 0 to 2. It is also the key of the TapShield, which therefore mounts anew at
  // each step.
  const [index, setIndex] = useState(0);
  const steps = goalSteps(catalogue, member, draft);
  const [primaryId, secondaryId] = steps.map(({ chosen }) => chosen[0]);
  const tertiaryIds = steps[2].chosen;
  const isLast = index === 2;

  useBackHandler(() => {
    // Leaving the last step backwards discards the tapped tertiary goals but keeps the two earlier
    // answers.
    if (isLast) setDraft({ primaryId, secondaryId });
    setIndex(index - 1);
  }, index);

  // A new answer discards those of later steps: another primary goal leaves primaryId alone in the
  // draft, and a secondary goal drops the tertiary ones. Tapping the current primary goal again
  // changes nothing, so later answers survive. The earlier ids are written each time because
  // setDraft replaces the whole object.
  const choose = (id: string) => {
    if (isLast) setDraft({ primaryId, secondaryId, tertiaryIds: withTapped(tertiaryIds, id) });
    else if (index === 1) setDraft({ primaryId, secondaryId: id });
    else if (id !== primaryId) setDraft({ primaryId: id });
  };

  const [, save] = useTask(async (context) => {
    if (primaryId === undefined || secondaryId === undefined) return;
    await context.save(() => saveGoals({ primaryId, secondaryId, tertiaryIds }));
    // Reached only if the save didn't reject. It must not open the summary once the member has
    // gone back during the save.
    context.goTo('goalSummary', {});
  }, goalsTexts.goalsUpdatedError);

  const label = isLast ? commonTexts.done : commonTexts.continueText;
  // The last step may stay empty. The others need a choice, or else the button gets no onTap.
  const isAnswered = isLast || steps[index]!.chosen.length > 0;
  const goNext = isLast ? () => void save() : () => setIndex(index + 1);
  return (
    <PageScaffold
      title={commonTexts.goals}
      rightActions={
        index > 0 && <HeaderTextAction label={commonTexts.cancel} onTap={() => close()} />
      }
      bottom={
        <>
          <AppButton
            label={label}
            onTap={isAnswered ? goNext : undefined}
            cta={{ buttonText: label }}
          />
          <TapShield key={index} />
        </>
      }
    >
      <AsyncContent load={load} value={catalogue?.goals?.length ? steps : undefined}>
        {(known) => (
          <SlidingSteps index={index}>
            {(step) => {
              const [question, explanation] = questions[step]!;
              return (
                <>
                  <h2 className={css.question}>{question}</h2>
                  <p className={css.explanation}>{explanation}</p>
                  <GoalOptionList
                    {...known[step]!}
                    label={question}
                    isMultiple={step === 2}
                    offersNone={step > 0}
                    onTap={choose}
                  />
                </>
              );
            }}
          </SlidingSteps>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
