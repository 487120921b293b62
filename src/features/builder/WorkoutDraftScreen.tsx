import { Pencil, RefreshCw } from 'lucide';
import { useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { Loaded } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { playerTexts } from '#l10n/player.ts';
import { workoutFactsLine } from '#l10n/workoutFacts.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { coachDisplayName } from '#models/catalogue/coach.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { now } from '#models/kernel/dateTime.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { goTo, goToOnly } from '#navigation/navigator.ts';
import { useOnLeave, useVisit } from '#navigation/pageLife.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { actionsFor } from './actionsFor.ts';
import { dropDraft, useDraft, useIsEstimating } from './draft/currentDraft.ts';
import { toWorkout } from './draft/draftSets.ts';
import { fillDraft } from './draft/openDraft.ts';
import { rebuildDailyLift, refreshMovements } from './draft/regenerateDraft.ts';
import { saveDailyLift, saveDraft } from './draft/saveDraft.ts';
import { deleteWorkout, duplicateWorkout } from './ownWorkouts.ts';
import { Blocks } from './parts/Blocks.tsx';
import css from './WorkoutDraftScreen.module.css';

const confirmExit = (): Promise<boolean | undefined> =>
  showAppModal<boolean>({
    title: builderTexts.exitDialogTitle,
    buttons: [
      {
        label: playerTexts.exit,
        action: () => true,
        testKey: 'workout-builder-should-exit-button',
      },
      { label: commonTexts.cancel },
    ],
  });

function Name({ draft }: { readonly draft: DraftWorkout }) {
  const label = builderTexts.edit;
  const destination = 'Custom Workout Edit Info Screen';
  return (
    <div className={css.name}>
      <h2 className={`${css.title} ${draft.title ? '' : css.unnamed}`}>
        {draft.title || builderTexts.nameYourWorkout}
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
  const facts = workoutFactsLine({
    minutes: durationMinutes(duration) ?? 0,
    targetArea: parent?.targetArea,
    level: parent?.level,
  });
  if (parent?.type === 'dailyLift')
    return (
      <>
        <p className={css.facts}>{facts}</p>
        <p className={css.description}>
          {builderTexts.dailyLiftCreatedOn} {formatDate(parent.publishedAt ?? now(), 'MM/dd/yy')}
        </p>
      </>
    );
  return (
    <>
      <p className={css.facts}>{isEstimating ? <LoadingSpinner size={20} /> : facts}</p>
      <p className={css.description}>{description || commonTexts.description}</p>
    </>
  );
}

function CoachOption({ coachId = '' }: { readonly coachId: string | undefined }) {
  const coach = useFromStore((state) => state.coaches?.get(coachId));
  return (
    <Tappable className={css.option} onTap={() => goTo('coachPicker', {})}>
      {coach ? commonTexts.coach(coachDisplayName(coach)) : builderTexts.selectCoach}
    </Tappable>
  );
}

/** Where a workout is put together. */
export function WorkoutDraftScreen(page: PageProps<'workoutDraft'>) {
  const { extra: workout, howCreated, isDuplicate, title, fromWhere = '', close, replace } = page;
  const visit = useVisit();
  const load = useLoad(async () => {
    const options = { isCopy: isDuplicate, title: workout?.title || title };
    if (workout) await fillDraft(workout, options, visit);
    return true;
  });
  const draft = useDraft();
  const actions = actionsFor(draft, howCreated);
  const hasCoach = useFeatureFlag('mobile_custom_workout_coach');
  const [rebuilt, setRebuilt] = useState(0);
  const isDone = useRef(false);
  const isReady = load.result !== undefined;
  const mayLeave = !isReady || actions.canLeaveFreely;
  useOnLeave(() => {
    if (isDone.current || (isReady && actions.canLeaveFreely)) dropDraft();
  });
  const leave = () => {
    isDone.current = true;
    close();
  };
  useBackHandler(() => void confirmExit().then((isSure) => isSure && leave()), !mayLeave);

  const [saving, save] = useTask(async () => {
    if (actions.save === 'updateDailyLift') {
      if (!(await saveDailyLift(rebuilt))) return;
      isDone.current = true;
      return goToOnly('dailyLiftScreen', {});
    }
    const workoutId = await saveDraft(howCreated);
    if (workoutId === undefined) return;
    if (draft.id === undefined) {
      isDone.current = true;
      return replace('customWorkoutConfirmation', {
        workoutId,
        howCreated,
        fullScreenDialog: true,
      });
    }
    leave();
    showAppSnackBar(builderTexts.editWorkoutSuccessMessage);
  });
  const [, remove] = useTask(async () => {
    if (await deleteWorkout(draft.parentWorkout!)) leave();
  });
  const [, rebuild] = useTask(async () => {
    setRebuilt(rebuilt + 1);
    await rebuildDailyLift(draft);
  });
  const [, refresh] = useTask(() => refreshMovements(draft));
  const onSave = saving.busy ? undefined : () => void save();
  const saveLabel = actions.save === 'updateDailyLift' ? commonTexts.update : commonTexts.save;

  return (
    <PageScaffold
      title={draft.title}
      isTitleInContent
      testKey="workout-draft-screen"
      rightActions={
        isReady &&
        actions.save &&
        actions.save !== 'addFromChat' && (
          <HeaderTextAction
            label={saveLabel}
            onTap={onSave}
            testKey="workout-builder-save-button"
          />
        )
      }
      bottom={
        isReady &&
        actions.save === 'addFromChat' && (
          <AppButton label={builderTexts.addAsCustomWorkout} onTap={onSave} />
        )
      }
    >
      <Loaded load={load} value={load.result && draft}>
        {() => (
          <>
            <Name draft={draft} />
            <Facts draft={draft} />
            {draft.parentWorkout?.type === 'dailyLift' && (
              <AppButton
                kind="secondary"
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
                  onTap={() => void duplicateWorkout(toWorkout(draft), fromWhere)}
                />
                <AppButton
                  kind="text"
                  label={builderTexts.deleteWorkout}
                  onTap={() => void remove()}
                  className={css.delete}
                />
              </div>
            )}
          </>
        )}
      </Loaded>
    </PageScaffold>
  );
}
