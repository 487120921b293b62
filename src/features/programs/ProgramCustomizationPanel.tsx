import { useState } from 'react';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import { useSettled } from '#design/fields/useSettled.ts';
import { useTask } from '#design/screen/useTask.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { AppState } from '#models/AppState.ts';
import type { Program } from '#models/catalogue/program.ts';
import { Level } from '#models/catalogue/traits.ts';
import { useFromStore } from '#store/appStore.ts';
import type { ProgramForm } from './adjustProgram.ts';
import { adjustProgram } from './adjustProgram.ts';
import css from './ProgramCustomizationPanel.module.css';

interface ProgramCustomizationPanelProps {
  readonly program: Program;
  /** Of the workout whose page it is, from 0. */
  readonly index?: number | undefined;
  /** The workout was planned by itself: only it changes. */
  readonly workoutSignupId?: string | undefined;
}

const levelsOf = (state: AppState, programId: string) =>
  state.programAdjustments?.get(programId)?.find(({ title }) => title.toLowerCase() === 'level');

/** The form in which the program, or one of its workouts, is now. */
function presentForm(state: AppState, { id, level, programWorkouts }: Program, index = 0) {
  const slot = programWorkouts?.[index];
  const option = levelsOf(state, id);
  const presets = state.programAdjustmentPresets?.get(id);
  const items = option?.items ?? [];
  const durations = presets?.adjustmentPresets ?? [];
  const presetId = slot?.adjustmentOptionId ?? presets?.suggestedPresetId;
  const present: ProgramForm = {
    level:
      items.find(({ value }) => Level.read(value) === (slot?.level ?? level)) ??
      items.find((item) => item.id === option?.defaultItemId),
    duration: durations.find((preset) => preset.id === presetId),
  };
  return { levels: items, durations, present };
}

/** Lets the member choose how hard a program is, and how long its workouts take. */
export function ProgramCustomizationPanel(props: ProgramCustomizationPanelProps) {
  const { program, index, workoutSignupId } = props;
  const { levels, durations, present } = useFromStore((state) =>
    presentForm(state, program, index),
  );
  const [wished, setWished] = useState<ProgramForm>();
  const [, adjust] = useTask(async (form: ProgramForm) => {
    try {
      await adjustProgram(program, present, form, { index, workoutSignupId });
    } finally {
      setWished(undefined); // what is true now shows, whatever became of the wish
    }
  });
  const settle = useSettled((form: ProgramForm) => void adjust(form));
  const { level, duration } = wished ?? present;
  const choose = (change: Partial<ProgramForm>) => {
    const form = { level, duration, ...change };
    setWished(form);
    settle(form);
  };
  return (
    <div className={css.panel}>
      {level && levels.length > 1 && (
        <SegmentedSelector
          label={programsTexts.labelLevel}
          items={levels}
          selected={level}
          onSelected={(item) => choose({ level: item })}
          textOf={({ display }) => display}
        />
      )}
      {duration && durations.length > 1 && (
        <div className={css.duration}>
          <p className={css.name}>
            {commonTexts.duration}: {duration.display}
          </p>
          <StepSlider
            label={commonTexts.duration}
            stops={durations.map(({ display }) => display)}
            index={durations.indexOf(duration)}
            onChange={(at) => choose({ duration: durations[at] })}
            testKey={`e2e:program-details-slider-${program.id}`}
          />
        </div>
      )}
    </div>
  );
}
