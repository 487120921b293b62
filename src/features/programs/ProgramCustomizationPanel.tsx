/*
 * Lets the member change the level and the workout duration of a program, and passes each choice
 * on as one list of adjustment ids. The current choice is read from the store through `form`, and
 * both controls report to the same `choose` function. The controls are also offered as pinned
 * choices, the duration only while its slider in the page is reported as gone.
 */
import { useState } from 'react';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import { Mark } from '#design/choices/Mark.tsx';
import { StepSlider } from '#design/fields/StepSlider.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { LeavingPart } from '#design/screen/LeavingPart.tsx';
import { slugify } from '#design/testKey.ts';
import { commonTexts } from '#l10n/common.ts';
import { programsTexts } from '#l10n/programs.ts';
import type { Program, ProgramWorkout } from '#models/catalogue/program.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectProgramChoices, selectSlots } from '#store/programAdjustments.ts';
import { PinnedChoices } from './PinnedChoices.tsx';
import css from './ProgramCustomizationPanel.module.css';
import type { PageForm } from './useProgramForm.ts';

export interface ProgramCustomizationPanelProps {
  readonly program: Program;
  /**
   * Supplies the ids that are chosen, the ids whose workouts are shown, and an optional callback
   * for a new choice.
   */
  readonly form: PageForm;
  /** Index of the workout in the program, on the page of a single workout. */
  readonly index?: number | undefined;
}

/**
 * Returns the duration of the workout with this index, or the range of all workouts, such as "30-45
 * mins".
 */
function minutesText(slots: readonly ProgramWorkout[], index?: number): string {
  const minutes = slots.map(({ duration }) => durationMinutes(duration));
  // Without this check, the minimum and maximum of an empty list would put "Infinity" into the
  // text.
  if (minutes.length === 0) return '';
  // Without an index, the lookup at -1 finds nothing and the range is used. For 30, 45 and 40
  // minutes, index 1 gives "45" and no index gives "30-45". An index past the end gives the range
  // too.
  const length = minutes[index ?? -1] ?? `${Math.min(...minutes)}-${Math.max(...minutes)}`;
  return `${length} ${commonTexts.mins.toLowerCase()}`;
}

/** A spinner or an error, with the height of the controls. */
export const AwaitedCustomization = ({ load }: { readonly load: Load }) => (
  <div className={css.awaited}>
    <LoadStatus load={load} />
  </div>
);

/** Controls for the level of a program and the duration of its workouts. */
export function ProgramCustomizationPanel({
  program,
  form,
  index,
}: ProgramCustomizationPanelProps) {
  const { levels, durations, level, duration } = useFromStore((state) =>
    selectProgramChoices(state, program.id, form.chosen),
  );
  // The controls follow `form.chosen`, but these workouts follow `form.shown`, so the minutes can
  // belong to another variation than the marked level.
  const slots = useFromStore((state) => selectSlots(state, program, form.shown));
  const [isSliderGone, setSliderGone] = useState(false);
  // A part that is left out or undefined keeps its current value, so a new level keeps the
  // duration and the other way round. Level "a" with the items "b" and "c" becomes the form "a",
  // "b", "c". Nothing happens if the form has no `choose`.
  const choose = (levelId = level?.id, itemIds = duration?.adjustmentItemIds) =>
    form.choose?.({ form: [levelId ?? [], itemIds ?? []].flat(), index });
  // Missing if the program has no current level. A mark reports being cleared as well, and that is
  // ignored, so one level stays chosen.
  const levelControl = level && (
    <ChoiceGroup label={programsTexts.labelLevel} className={css.levels}>
      {levels.map((item) => (
        <label key={item.id} className={css.level}>
          {item.display}
          <Mark
            isSingle
            value={item.id === level.id}
            onChange={(isChosen) => isChosen && choose(item.id)}
            testKey={`e2e:program-plus-${program.id}-${slugify(item.display)}-level-drop-down-item`}
          />
        </label>
      ))}
    </ChoiceGroup>
  );
  // A single duration leaves nothing to choose, so it gets no slider. The position is found by
  // object identity, so `duration` must be one of the objects in `durations`.
  const durationControl = duration && durations.length > 1 && (
    <StepSlider
      label={commonTexts.duration}
      stops={durations.map(({ display }) => display)}
      index={durations.indexOf(duration)}
      onChange={(next) => choose(level?.id, durations[next]?.adjustmentItemIds)}
      testKey={`e2e:program-details-slider-${program.id}`}
    />
  );
  // Controls that don't apply leave undefined or false in this list, and the filter drops them.
  // The duration shows the actual minutes here, while the text in the page shows the name of the
  // chosen duration.
  const choices = [
    levelControl && { name: programsTexts.labelLevel, value: level.display, control: levelControl },
    durationControl &&
      isSliderGone && {
        name: commonTexts.duration,
        value: minutesText(slots, index),
        control: <div className={css.slider}>{durationControl}</div>,
      },
  ].filter((one) => typeof one === 'object');
  // The slider can be rendered twice, pinned and in the page. Both take their position from the
  // store, so they agree.
  return (
    <>
      {choices.length > 0 && <PinnedChoices choices={choices} />}
      <div className={css.duration}>
        {durationControl && (
          <>
            <p className={css.name}>
              {commonTexts.duration}: {duration.display}
            </p>
            {durationControl}
          </>
        )}
        <div className={css.sight}>
          <LeavingPart onGone={setSliderGone} />
        </div>
      </div>
    </>
  );
}
