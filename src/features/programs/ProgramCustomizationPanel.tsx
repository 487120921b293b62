import { useState } from 'react';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { LeavingPart } from '#design/screen/LeavingPart.tsx';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { hasId } from '#store/changes/lists.ts';
import { findLevelOption, selectSlots } from '#store/programAdjustments.ts';
import type { ProgramChoices } from './adjustProgram.ts';
import { adjustProgram } from './adjustProgram.ts';
import { PinnedChoices } from './PinnedChoices.tsx';
import css from './ProgramCustomizationPanel.module.css';
import type { PageForm } from './useProgramForm.ts';
import { useSettledChoice } from './useSettledChoice.ts';

interface ProgramCustomizationPanelProps {
  readonly program: Program;
  readonly form: PageForm;
  /** Of the workout whose page it is, from 0. */
  readonly index?: number | undefined;
  /** The workout was planned by itself: only it changes. */
  readonly workoutSignupId?: string | undefined;
}

/** What can be chosen, and what is. */
function choicesIn(
  state: AppState,
  { program: { id }, form: { chosen = [] } }: ProgramCustomizationPanelProps,
) {
  const option = findLevelOption(state.programAdjustments?.get(id));
  const presets = state.programAdjustmentPresets?.get(id);
  const { items: levels = [] } = option ?? {};
  const { adjustmentPresets: durations = [] } = presets ?? {};
  const isChosen = (itemId: string): boolean => chosen.includes(itemId);
  const present: ProgramChoices = {
    level:
      levels.find((item) => isChosen(item.id)) ?? levels.find(hasId(option?.defaultItemId ?? '')),
    duration:
      durations.find((preset) => preset.adjustmentItemIds.every(isChosen)) ??
      durations.find(hasId(presets?.suggestedPresetId ?? '')),
  };
  return { levels, durations, present };
}

/** "30-45 mins" for the shortest and the longest workout, or how long the one takes whose page it is. */
function minutesText(slots: readonly ProgramWorkout[], index?: number): string {
  const minutes = slots.map(({ duration }) => durationMinutes(duration));
  if (minutes.length === 0) return '';
  const length = minutes[index ?? -1] ?? `${Math.min(...minutes)}-${Math.max(...minutes)}`;
  return `${length} ${commonTexts.mins.toLowerCase()}`;
}

/** Lets the member choose how hard a program is, and how long its workouts take. */
export function ProgramCustomizationPanel(props: ProgramCustomizationPanelProps) {
  const { program, form, index, workoutSignupId } = props;
  const { levels, durations, present } = useFromStore((state) => choicesIn(state, props));
  const slots = useFromStore((state) => selectSlots(state, program, form.shown));
  const [isPinned, setPinned] = useState(false);
  const [{ level, duration }, chooseForm] = useSettledChoice(present, (here, wanted) =>
    adjustProgram(here, program, present, wanted, { form, index, workoutSignupId }),
  );
  const choose = (change: Partial<ProgramChoices>) => chooseForm({ level, duration, ...change });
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
      value: minutesText(slots, index),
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
