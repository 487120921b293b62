/*
 * Shows the current draft with its name, facts and blocks, and offers the actions that actionsFor
 * allows for it. The draft lives in a shared store, not in this component, so the pages for the
 * name, the coach and the movements can edit it too. An unchanged draft is dropped when the page
 * is left; a changed one first needs the member's answer to the exit question. A daily lift takes
 * its own way through saving and rebuilding and returns to its own page, while other workouts are
 * created or updated and then lead to a confirmation or simply close.
 */
import { Pencil, RefreshCw } from 'lucide';
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction, LeavePageAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { FittedText } from '#design/text/FittedText.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { actionsFor } from '#features/workoutDraft/actionsFor.ts';
import {
  dropDraft,
  useCurrentDraft,
  useIsEstimating,
  useMissingEstimate,
} from '#features/workoutDraft/currentDraft.ts';
import { isEmptyDraft } from '#features/workoutDraft/draft.ts';
import { rebuildDailyLift, refreshMovements } from '#features/workoutDraft/regenerateDraft.ts';
import { saveDraft } from '#features/workoutDraft/saveDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { now } from '#models/kernel/dateTime.ts';
import { isPageOpen } from '#navigation/currentStack.ts';
import { goTo, goToOnly } from '#navigation/navigator.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { saveDailyLift } from './dailyLift/saveDailyLift.ts';
import { deleteWorkout, duplicateDraft } from './ownWorkouts.ts';
import { Blocks } from './parts/Blocks.tsx';
import { useExitQuestion } from './useExitQuestion.ts';
import css from './WorkoutDraftScreen.module.css';

/**
 * An empty title counts as a missing one and is replaced by the prompt to name the workout. A
 * daily lift has no edit button, so its name can't be changed here.
 */
function Name({ draft }: { readonly draft: DraftWorkout }) {
  const label = builderTexts.edit;
  const destination = 'Custom Workout Edit Info Screen';
  return (
    <div className={css.name}>
      <h2 className={`${css.title} ${draft.title ? '' : css.unnamed}`}>
        <FittedText lines={4} smallest={12}>
          {draft.title || builderTexts.nameYourWorkout}
        </FittedText>
      </h2>
      {draft.parentWorkout?.type !== 'dailyLift' && (
        <Tappable
          label={label}
          cta={{ buttonText: label, screenTitle: 'Custom Workout Draft Screen', destination }}
          testKey="push-edit-workout-info-screen-button"
          className={css.edit}
          onTap={() => goTo('editWorkoutInfo', {})}
        >
          <Icon of={Pencil} size={16} />
        </Tappable>
      )}
    </div>
  );
}

function Facts({ draft }: { readonly draft: DraftWorkout }) {
  const isEstimating = useIsEstimating();
  const { parentWorkout: parent, duration, description } = draft;
  // A draft without content shows 0 minutes, whatever duration it still holds.
  const facts = workoutFactsLine({
    minutes: isEmptyDraft(draft) ? 0 : durationMinutes(duration),
    targetArea: parent?.targetArea,
    level: parent?.level,
  });
  // A daily lift shows its date in place of a description. Without a publishing date it falls back
  // to today.
  if (parent?.type === 'dailyLift')
    return (
      <>
        <p className={css.facts}>{facts}</p>
        <p className={css.description}>
          {builderTexts.dailyLiftCreatedOn} {formatDate(parent.publishedAt ?? now(), 'MM/dd/yy')}
        </p>
      </>
    );
  // While an estimate is under way the spinner replaces the whole line, so an outdated duration
  // isn't shown next to new sets.
  return (
    <>
      <p className={css.facts}>{isEstimating ? <LoadingSpinner size={20} /> : facts}</p>
      <p className={css.description}>{description || commonTexts.description}</p>
    </>
  );
}

function CoachOption({ coachId = '' }: { readonly coachId: string | undefined }) {
  // Undefined while the coaches are still loading and also if the id isn't among them; in both
  // cases the row invites the member to select a coach.
  const coach = useCatalogue('coaches').value?.get(coachId);
  return (
    <Tappable className={css.option} onTap={() => goTo('coachPicker', {})}>
      {coach ? commonTexts.coach(coachDisplayName(coach)) : builderTexts.selectCoach}
    </Tappable>
  );
}

/** The workout builder: edits the draft workout. */
export function WorkoutDraftScreen({ close }: PageProps<'workoutDraft'>) {
  const draft = useCurrentDraft();
  // Decides which buttons appear and whether the page may be left without a question, so the
  // conditions for both stay in one place.
  const actions = actionsFor(draft);
  const isDailyLift = draft.parentWorkout?.type === 'dailyLift';
  const hasCoach = useFeatureFlag('mobile_custom_workout_coach');
  // Counts the rebuilds started on this page, and is passed on when the daily lift is saved. It
  // goes up before the request, so a failed rebuild counts as well.
  const [rebuilt, setRebuilt] = useState(0);
  // Covers leaving without changes. A draft with changes is left alone here and is dropped by the
  // answer to the question below or by the actions that finish it.
  useOnLeave(() => {
    // If many pages cover this one, it is removed from the document, but stays open.
    if (actions.canLeaveFreely && !isPageOpen('workoutDraft')) dropDraft();
  });
  // Asks only while there is something to lose. The callback discards the draft and then closes
  // the page.
  useExitQuestion(!actions.canLeaveFreely, () => {
    dropDraft();
    close();
  });
  // Makes up for an estimate that couldn't be requested, for example after a change made offline.
  useMissingEstimate();

  const [saving, save] = useTask(async (context) => {
    if (isDailyLift) {
      await saveDailyLift(context, rebuilt);
      dropDraft(draft);
      return context.go(() => goToOnly('dailyLiftScreen', {}));
    }
    // The id from before the save, needed for the comparison below. It is undefined for a workout
    // that doesn't exist on the server yet.
    const { id, howCreated } = draft;
    const workoutId = await saveDraft(context);
    // A different id means that the draft ended up as another workout: a new one, a copy, or an
    // earlier one that was replaced. An undefined id that becomes 'a' leads to the confirmation,
    // while 'a' that stays 'a' just closes the page with a message.
    if (workoutId !== id) {
      const values = { workoutId, howCreated, fullScreenDialog: true };
      return context.replace('customWorkoutConfirmation', values);
    }
    context.close();
    context.showSnackBar(builderTexts.editWorkoutSuccessMessage);
  });
  // Dropping the draft and closing the page are left to a callback, so that the draft survives if
  // the member cancels the deletion. The parent workout must exist, which is why the button
  // depends on canDuplicateAndDelete.
  const [, remove] = useTask((context) =>
    deleteWorkout(context, draft.parentWorkout!, () => {
      dropDraft(draft);
      context.close();
    }),
  );
  const [, duplicate] = useTask(duplicateDraft);
  const [, rebuild] = useTask((context) => {
    setRebuilt(rebuilt + 1);
    return rebuildDailyLift(context, draft);
  }, builderTexts.generateWorkoutError);
  const [, refresh] = useTask(
    (context) => refreshMovements(context, draft),
    [commonTexts.error, builderTexts.failedToCreateWorkout],
  );
  // Undefined while a save is running, so a second tap can't send the workout twice.
  const onSave = saving.busy ? undefined : () => void save();

  return (
    <PageScaffold
      title={draft.title}
      isTitleInContent
      testKey="workout-draft-screen"
      leftAction={<LeavePageAction closeKey="workout-builder-close-button" />}
      rightActions={
        actions.save &&
        actions.save !== 'addFromChat' && (
          <HeaderTextAction
            label={isDailyLift ? commonTexts.update : commonTexts.save}
            onTap={onSave}
            testKey="workout-builder-save-button"
          />
        )
      }
      bottom={
        actions.save === 'addFromChat' && (
          <AppButton label={builderTexts.addAsCustomWorkout} onTap={onSave} />
        )
      }
    >
      <Name draft={draft} />
      <Facts draft={draft} />
      {isDailyLift && (
        <AppButton
          kind="secondary"
          className={css.rebuild}
          label={builderTexts.rebuildWorkout}
          onTap={() => void rebuild()}
        />
      )}
      {hasCoach && <CoachOption coachId={draft.coachId} />}
      {actions.canRegenerate && (
        <Tappable className={css.option} onTap={() => void refresh()}>
          <Icon of={RefreshCw} size={16} />
          {builderTexts.refreshMovements}
        </Tappable>
      )}
      <Blocks draft={draft} />
      {actions.canDuplicateAndDelete && (
        <div className={css.saved}>
          <AppButton
            kind="secondary"
            label={builderTexts.duplicateWorkout}
            onTap={() => void duplicate()}
          />
          <AppButton
            kind="text"
            label={builderTexts.deleteWorkout}
            onTap={() => void remove()}
            className={css.delete}
          />
        </div>
      )}
    </PageScaffold>
  );
}
