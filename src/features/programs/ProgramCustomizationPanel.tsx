import { useState } from 'react';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { LeavingPart } from '#design/screen/LeavingPart.tsx';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import type { Program } from '#models/catalogue/program.ts';
import { Level } from '#models/catalogue/traits.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { findLevelOption } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import type { ProgramForm } from './adjustProgram.ts';
import { adjustProgram } from './adjustProgram.ts';
import { PinnedChoices } from './PinnedChoices.tsx';
import css from './ProgramCustomizationPanel.module.css';
import { useSettledChoice } from './useSettledChoice.ts';

interface ProgramCustomizationPanelProps {
  readonly program: Program;
  /** Of the workout whose page it is, from 0. */
  readonly index?: number | undefined;
  /** The workout was planned by itself: only it changes. */
  readonly workoutSignupId?: string | undefined;
}

/** The form in which the program, or one of its workouts, is now. What the member follows is as they chose. */
function presentForm(
  state: AppState,
  { program, index = 0, workoutSignupId }: ProgramCustomizationPanelProps,
) {
  const { id, level, programWorkouts } = program;
  const isKept = workoutSignupId === undefined && selectCurrentEnrollment(state)?.programId === id;
  const slot = isKept ? undefined : programWorkouts?.[index];
  const option = findLevelOption(state.programAdjustments?.get(id));
  const presets = state.programAdjustmentPresets?.get(id);
  const items = option?.items ?? [];
  const durations = presets?.adjustmentPresets ?? [];
  const presetId = slot?.adjustmentOptionId ?? presets?.suggestedPresetId;
  const present: ProgramForm = {
    level:
      items.find(({ value }) => !isKept && Level.read(value) === (slot?.level ?? level)) ??
      items.find((item) => item.id === option?.defaultItemId),
    duration: durations.find((preset) => preset.id === presetId),
  };
  return { levels: items, durations, present };
}

/** "30-45 mins" for the shortest and the longest workout, or how long the one takes whose page it is. */
function minutesText({ programWorkouts = [] }: Program, index?: number): string {
  const minutes = programWorkouts.map(({ duration }) => durationMinutes(duration));
  if (minutes.length === 0) return '';
  const length = minutes[index ?? -1] ?? `${Math.min(...minutes)}-${Math.max(...minutes)}`;
  return `${length} ${commonTexts.mins.toLowerCase()}`;
}

/** Lets the member choose how hard a program is, and how long its workouts take. */
export function ProgramCustomizationPanel(props: ProgramCustomizationPanelProps) {
  const { program, index, workoutSignupId } = props;
  const { levels, durations, present } = useFromStore((state) => presentForm(state, props));
  const [isPinned, setPinned] = useState(false);
  const [{ level, duration }, chooseForm] = useSettledChoice<ProgramForm>(present, (here, form) =>
    adjustProgram(here, program, present, form, { index, workoutSignupId }),
  );
  const choose = (change: Partial<ProgramForm>) => chooseForm({ level, duration, ...change });
  const levelControl = level && levels.length > 1 && (
    <SegmentedSelector
      label={programsTexts.labelLevel}
      items={levels}
      selected={level}
      onSelected={(item) => choose({ level: item })}
      textOf={({ display }) => display}
    />
  );
  const durationControl = duration && durations.length > 1 && (
    <StepSlider
      label={commonTexts.duration}
      stops={durations.map(({ display }) => display)}
      index={durations.indexOf(duration)}
      onChange={(at) => choose({ duration: durations[at] })}
      testKey={`e2e:program-details-slider-${program.id}`}
    />
  );
  const choices = [
    levelControl && { name: programsTexts.labelLevel, value: level.display, control: levelControl },
    durationControl && {
      name: commonTexts.duration,
      value: minutesText(program, index),
      control: durationControl,
    },
  ].filter((one) => typeof one === 'object');
  return (
    <>
      <div className={css.panel}>
        {levelControl}
        {durationControl && (
          <div className={css.duration}>
            <p className={css.name}>
              {commonTexts.duration}: {duration.display}
            </p>
            {durationControl}
          </div>
        )}
        <LeavingPart onGone={setPinned} />
      </div>
      {isPinned && choices.length > 0 && <PinnedChoices choices={choices} />}
    </>
  );
}
