/*
 * Edits the name, description, length and workouts of a custom program. The page looks the program
 * up once, and the builder works on a plan made from it, turning the plan back into a program to
 * store it. Drafts and published programs differ: each edit of a draft goes straight to the store,
 * while edits of a published program stay in the page until Save. Only the second kind can be
 * unsaved, so only there does the exit question apply and can an interrupted edit be offered
 * again.
 */
import { Trash2 } from 'lucide';
import type { ComponentProps } from 'react';
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { useUnsaved } from '#design/fields/useUnsaved.ts';
import { ValueStepper } from '#design/fields/ValueStepper.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { Icon } from '#design/images/Icon.tsx';
import { offerReturn } from '#design/layer/offerReturn.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { MAX_NAME } from '#features/workoutDraft/workoutName.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Program } from '#models/catalogue/program.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { useInterruptionHandler } from '#navigation/backHandlers.ts';
import { goTo, openHomeTab, openPage } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { problemOfProgramName } from '../names.ts';
import { OwnContentRow } from '../parts/OwnContentRow.tsx';
import { exitQuestion, useExitQuestion } from '../useExitQuestion.ts';
import { useStepperHint } from '../useStepperHint.ts';
import { workoutFacts } from '../workoutFacts.ts';
import css from './ProgramBuilderScreen.module.css';
import type { ProgramPlan } from './programPlan.ts';
import { draftFrom, isFull, planOf, programFrom, shownWeeks } from './programPlan.ts';

const MAX_DESCRIPTION = 255;

/** A number field with a visible label above it. */
const Count = (props: ComponentProps<typeof ValueStepper>) => (
  <div>
    <p aria-hidden className={css.heading}>
      {props.label}
    </p>
    <ValueStepper {...props} onHintShown={useStepperHint()} />
  </div>
);

interface BuilderProps {
  readonly program: Program;
  /** The plan with the unsaved changes from before an interruption. */
  readonly edited?: ProgramPlan;
  readonly close: () => void;
}

function Builder({ program, edited, close }: BuilderProps) {
  // The initial value counts only on the first render. After an interruption it is the edited
  // plan, while `program` is still the stored version, so the page knows at once that there are
  // unsaved changes.
  const [plan, setPlan] = useState(edited ?? planOf(program));
  const isDraft = program.publishState === 'draft';
  // A name of only spaces counts as missing and is checked before the other rules. The text is
  // shown below the field and also blocks Save.
  const problem =
    plan.name.trim() === '' ? builderTexts.nameYourProgram : problemOfProgramName(plan.name);
  const [isLeaving, setLeaving] = useState(false);
  // Compares contents, so undoing a change by hand makes the plan unchanged again. This relies on
  // a stable order of keys, which `edit` keeps because spreading over existing keys doesn't move
  // them.
  const isChanged = JSON.stringify(plan) !== JSON.stringify(planOf(program));
  const isUnsaved = isChanged && !isDraft && !isLeaving;
  // After a save the plan still differs from the `program` prop, so `isChanged` alone would go on
  // reporting unsaved changes. The flag turns that off before the page closes.
  const leave = () => {
    setLeaving(true);
    close();
  };
  useExitQuestion(isUnsaved, leave);
  useUnsaved(isUnsaved);
  /** Opens a page that Forward doesn't open again, because its changes would be outdated. */
  const reopen = () => {
    // The member may have saved newer changes while the question waited on another page.
    if (programWith(program.id) !== program) return;
    // Passes the original program together with the current plan, so the new page can still tell
    // what has changed.
    void openPage(
      Builder,
      { program, edited: plan },
      { screenName: 'programBuilder', fullScreen: true, result: { isNeeded: true } },
    );
  };
  // Active only while there are unsaved changes. A draft needs no offer to return, because its
  // edits are already stored.
  useInterruptionHandler(() => void offerReturn(exitQuestion, reopen), isUnsaved);
  /** Changes the plan. Every change to an unfinished program is saved immediately. */
  const edit = (changes: Partial<ProgramPlan>) => {
    // `plan` keeps its old value until the next render, so the new plan is computed once and used
    // for both the state and the store.
    const next = { ...plan, ...changes };
    setPlan(next);
    if (isDraft) storeActions().updateDraftUserProgram(draftFrom(program, next));
  };
  const save = () => {
    // For a draft, saving means publishing: it is added to the finished programs with the current
    // time as its creation time. A published program is only updated and doesn't get a new time
    // here.
    const planned = programFrom(program, plan);
    if (isDraft)
      storeActions().addUserProgram(
        change(planned, { publishState: 'published', createdAt: now() }),
      );
    else storeActions().updateUserProgram(planned);
    leave();
  };
  // Waits until the picker closes. The workout goes to the end of the one flat list, whichever
  // week has the button, and the same workout may be added more than once.
  const addWorkout = async () => {
    const workout = await goTo('workoutPicker', {});
    if (workout) edit({ workouts: [...plan.workouts, workout] });
  };
  // Without a handler the Save button does nothing, so a program can't be published while places
  // are empty or the name has a problem.
  const canSave = isFull(plan) && !problem;
  // The weeks are only a view of the flat list of workouts, so changing the workouts per week
  // regroups them. The shield at the end has the number of workouts as its key, so React mounts it
  // anew after each added or deleted workout.
  return (
    <PageScaffold
      title={builderTexts.customProgram}
      testKey="program-builder-screen"
      rightActions={
        <HeaderTextAction label={commonTexts.save} onTap={canSave ? save : undefined} />
      }
    >
      <div className={css.fields}>
        <AppTextField
          label={builderTexts.programName}
          value={plan.name}
          savesChanges
          onChange={(name) => edit({ name })}
          errorText={problem}
          maxLength={MAX_NAME}
          autoCapitalize="words"
          enterKeyHint="next"
          onSubmitted="nextField"
        />
        <AppTextField
          label={commonTexts.description}
          value={plan.description}
          savesChanges
          onChange={(description) => edit({ description })}
          maxLength={MAX_DESCRIPTION}
          autoCapitalize="sentences"
          enterKeyHint="done"
        />
        <div className={css.counts}>
          <Count
            label={builderTexts.weeks}
            min={2}
            max={8}
            value={plan.weeks}
            onChange={(weeks) => edit({ weeks })}
          />
          <Count
            label={builderTexts.workoutsPerWeekLabel}
            min={1}
            max={7}
            value={plan.workoutsPerWeek}
            onChange={(workoutsPerWeek) => edit({ workoutsPerWeek })}
          />
        </div>
      </div>
      {shownWeeks(plan).map((workouts, week) => (
        <Section key={week} title={commonTexts.weekNumber(week + 1)}>
          {workouts.map((workout, index) => {
            // Turns week and index into a position in the flat list: with 3 workouts per week, the
            // last one of the second week is 1 * 3 + 2 = 5. Deleting it moves all later workouts
            // forward by one place. The position is also the key, because a workout can occur
            // twice and its id wouldn't be unique.
            const position = week * plan.workoutsPerWeek + index;
            const { title = '' } = workout;
            return (
              <OwnContentRow
                key={position}
                title={title}
                assetId={workout.assetId}
                facts={workoutFacts(workout)}
                trailing={
                  <Tappable
                    label={`${commonTexts.delete}: ${title}`}
                    className={css.bin}
                    onTap={() => edit({ workouts: plan.workouts.toSpliced(position, 1) })}
                  >
                    <Icon of={Trash2} />
                  </Tappable>
                }
              />
            );
          })}
          {workouts.length < plan.workoutsPerWeek && (
            <div className={css.add}>
              <AppButton
                kind="text"
                label={commonTexts.addWorkout}
                onTap={() => void addWorkout()}
              />
            </div>
          )}
        </Section>
      ))}
      <TapShield key={plan.workouts.length} />
    </PageScaffold>
  );
}

/**
 * Looks in both lists, because the page gets only an id and not the state of the program. A list
 * that isn't in the store yet counts as empty.
 */
const programWith = (id: string): Program | undefined =>
  selectFromStore(({ draftUserPrograms = [], userPrograms = [] }) =>
    [...draftUserPrograms, ...userPrograms].find((program) => program.id === id),
  );

/** Creates or edits a program of custom workouts. */
export function ProgramBuilderScreen({ programId, close }: PageProps<'programBuilder'>) {
  const [program] = useState(() => programWith(programId)); // the version when the page opened
  // An id that isn't stored, for example of a deleted program, leads to the home tab. Until that
  // opens, the page stays empty.
  useEffectWhen(!program, () => openHomeTab('workoutBuilder'));
  return program ? <Builder program={program} close={close} /> : <PageScaffold />;
}
