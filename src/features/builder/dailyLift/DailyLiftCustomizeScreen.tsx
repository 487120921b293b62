/*
 * Lets the member pick a length and a focus for today's workout, then generates a replacement and
 * opens it as a draft. The choices start from the page's parameters and live in local state until
 * the button passes them to `build` through `useTask`. `build` loads today's workout, generates
 * the new one at the same level, gives it today's identity and only then opens the draft. The
 * readiness from the store feeds nothing but the muscle map.
 */
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { InfoButton } from '#design/buttons/InfoButton.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Collapse } from '#design/motion/Collapse.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { NumberWheelPicker } from '#design/wheels/NumberWheelPicker.tsx';
import { generateWorkout } from '#features/workoutDraft/generateWorkout.ts';
import { openDraft } from '#features/workoutDraft/openDraft.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { TargetWorkoutType } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './DailyLiftCustomizeScreen.module.css';
import { loadDailyLift, loadReadiness } from './dailyLiftRequests.ts';
import { explain } from './explain.ts';
import { focusMuscles } from './focusMuscles.ts';

/**
 * Must stay in ascending order, because `nearestPreset` takes the first one that is long enough:
 * 1200 seconds are 20 minutes and give 30. From 46 minutes on no preset fits, and `LONGEST` is
 * used.
 */
const presets = [15, 30, 45];
const LONGEST = 45;
/**
 * Has to contain every preset, because the wheel finds its position with `indexOf(minutes)`, which
 * gives -1 for a missing value. With 30 minutes chosen, the wheel opens at index 4.
 */
const wheelMinutes = [10, 15, 20, 25, 30, 35, 40, 45];

/**
 * Each entry holds the type, its label and its explanation. The order here is the order of the
 * rows and of the lines in the info dialog.
 */
const focuses: readonly (readonly [TargetWorkoutType, string, string])[] = [
  ['push', builderTexts.push, builderTexts.pushFocusDescription],
  ['pull', builderTexts.pull, builderTexts.pullFocusDescription],
  ['upper', commonTexts.targetArea('upper'), builderTexts.upperBodyFocusDescription],
  ['legs', commonTexts.targetArea('lower'), builderTexts.lowerBodyFocusDescription],
  ['full', commonTexts.targetArea('full'), builderTexts.fullBodyFocusDescription],
];

/** Returns the shortest preset that is at least as long as the duration. */
const nearestPreset = (seconds = LONGEST * 60): number =>
  presets.find((minutes) => minutes >= Math.floor(seconds / 60)) ?? LONGEST;

/**
 * Generates a new version of today's workout, with the same id and title, and opens it in the
 * builder.
 */
async function build(
  context: TaskContext,
  minutes: number,
  focus: TargetWorkoutType,
): Promise<void> {
  // The duration is in seconds here, so 15 minutes become 900. The level is left out, because it
  // is only known once today's workout has been loaded; the draft gets these options without it.
  const generatorOptions = { targetDuration: minutes * 60, targetWorkoutType: focus };
  // Loading and generating share one `context.load`, so a failure in either ends the task before a
  // draft is opened. Today's workout is requested without an id, which makes `loadDailyLift` look
  // up the current one.
  const workout = await context.load(async () => {
    const today = await loadDailyLift();
    // Without a workout for today there is no id to take over and no level to generate with, so
    // this stops before the generator is asked.
    if (!today) throw new UserFacingError(builderTexts.generateWorkoutError);
    const generated = await generateWorkout({ ...generatorOptions, level: today.level });
    return change(generated, {
      id: today.id,
      title: today.title,
      type: 'dailyLift',
      createdSource: 'dailyLift',
    });
  });
  await openDraft(context, {
    howCreated: 'dailyLift',
    workout,
    generatorOptions,
    fromWhere: 'Razar Ozav Customize',
  });
  // Comes after the draft has been opened, so a failed attempt logs nothing.
  logAnalyticsEvent('workoutGeneratorCustomized', {
    workoutDuration: String(minutes),
    workoutId: workout.id ?? '',
    workoutFocus: focus,
    fromWhere: 'Workout Details Viewed Mobile',
    platform: 'Mobile',
  });
}

/** Customizes the duration and the muscle groups of today's workout. */
export function DailyLiftCustomizeScreen(page: PageProps<'dailyLiftCustomizeScreen'>) {
  // The result of the load isn't used here, as the next line reads the readiness from the store.
  // While the store has none, `focusMuscles` falls back to an empty list and the muscle map stays
  // hidden.
  useLoad(loadReadiness, useMemberId());
  const readiness = useFromStore((state) => state.muscleReadiness);
  // The parameter only sets the first value, so later renders don't undo the member's choice.
  // Without a parameter the choice starts at 45 minutes.
  const [minutes, setMinutes] = useState(nearestPreset(page.targetDuration));
  const [isCustom, setCustom] = useState(false);
  // `DailyLiftScreen` passes the focus in its written form, so the values are compared in that
  // form as well. If none matches, the focus stays undefined, no row is selected and the build
  // button has no tap handler.
  const [focus, setFocus] = useState(
    TargetWorkoutType.values.find((one) => TargetWorkoutType.write(one) === page.targetWorkoutType),
  );
  // `focus!` holds because the button only gets its `onTap` once a focus is set.
  const [building, run] = useTask(
    (context) => build(context, minutes, focus!),
    builderTexts.generateWorkoutError,
  );
  const muscles = focusMuscles(readiness, focus);
  // The text is built from the same list as the rows, so a new focus appears in both.
  const explainFocus = () =>
    explain(
      'modal workout focus',
      [
        builderTexts.chooseWorkoutFocus,
        ...focuses.map(([, label, text]) => `${label}: ${text}`),
      ].join('\n'),
      builderTexts.targetMuscleGroups,
    );
  const explainDuration = () =>
    explain(
      'modal workout duration',
      builderTexts.targetDurationDescription,
      builderTexts.targetDuration,
    );
  return (
    <PageScaffold
      title={homeTexts.yourDailyLift}
      bottom={
        <AppButton
          label={builderTexts.buildMyWorkout}
          minWidth={230}
          loading={building.busy}
          onTap={focus && (() => void run())}
        />
      }
    >
      <div className={css.card}>
        <Section
          title={builderTexts.targetDuration}
          action={
            <InfoButton about={builderTexts.targetDuration} onTap={() => void explainDuration()} />
          }
        >
          <ChoiceGroup label={builderTexts.targetDuration} className={css.durations}>
            {presets.map((preset) => (
              <RadioRow
                key={preset}
                isWide
                label={`${preset} ${commonTexts.min}`}
                value={!isCustom && minutes === preset}
                onChange={() => {
                  setMinutes(preset);
                  // Needed to move the selection off the custom row and close the wheel. The
                  // presets check `isCustom` too, because tapping Custom keeps the minutes: coming
                  // from 30, the wheel shows 30 while the preset row for 30 is no longer selected.
                  setCustom(false);
                }}
                testKey={!isCustom && minutes === preset ? 'selected_duration_item' : undefined}
              />
            ))}
            <RadioRow
              isWide
              label={commonTexts.custom}
              value={isCustom}
              onChange={() => setCustom(true)}
              testKey="custom_workout_duration"
            />
          </ChoiceGroup>
          <Collapse isOpen={isCustom} duration={500}>
            {isCustom && (
              <NumberWheelPicker
                label={builderTexts.targetDuration}
                unitLabel={builderTexts.minutesUnit}
                values={wheelMinutes}
                index={wheelMinutes.indexOf(minutes)}
                onChange={(index) => setMinutes(wheelMinutes[index]!)}
                testKey="workout_duration_wheel"
              />
            )}
          </Collapse>
        </Section>
      </div>
      <div className={css.card}>
        <Section
          title={builderTexts.targetMuscleGroups}
          action={
            <InfoButton about={builderTexts.targetMuscleGroups} onTap={() => void explainFocus()} />
          }
        >
          <ChoiceGroup label={builderTexts.targetMuscleGroups} className={css.choices}>
            {focuses.map(([type, label]) => (
              <RadioRow
                key={type}
                isWide
                label={label}
                value={focus === type}
                onChange={() => setFocus(type)}
                testKey={focus === type ? 'selected_workout_type' : undefined}
              />
            ))}
          </ChoiceGroup>
          {muscles.length > 0 && (
            <div className={css.muscles}>
              <MuscleMapPair muscles={muscles} mode="utilization" />
            </div>
          )}
        </Section>
      </div>
    </PageScaffold>
  );
}
