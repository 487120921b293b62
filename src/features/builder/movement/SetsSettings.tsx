/*
 * Edits the number of reps or seconds in each set of a movement. SetsSettings picks the layout:
 * SetsAndReps if the movement has visible reps and the form has no resistance level, otherwise
 * SetsAndDuration. Both draw their numbers with Values, which shows one stepper for all sets or
 * one for each, and let AllSetsToggle switch between the two. Every edit goes up through onChange
 * as a complete new form, so nothing is stored here.
 */
import { ChevronDown, ChevronUp } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { ChoiceGroup } from '#design/choices/ChoiceGroup.tsx';
import type { Scale } from '#design/fields/scale.ts';
import { ValueStepper } from '#design/fields/ValueStepper.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { Collapse } from '#design/motion/Collapse.tsx';
import { RadioRow } from '#design/rows/RadioRow.tsx';
import { SwitchRow } from '#design/rows/SwitchRow.tsx';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { useStepperHint } from '../useStepperHint.ts';
import type { MovementForm, SetsAndRepsMode } from './movementForm.ts';
import { allowsDropSets, hasVisibleReps, selectMode, withValue } from './movementForm.ts';
import css from './SettingsSection.module.css';
import { SettingsSection } from './SettingsSection.tsx';

/**
 * Going up from the minimum gives 15, 20, 25 and so on, and 995 is itself on that grid.
 */
const secondsScale: Scale = { min: 15, max: 995, step: 5 };
const levelScale: Scale = { min: 1, max: 10 };
/**
 * An alternating movement counts the reps of both sides together, so it moves in twos: 2, 4, 6, up
 * to 100. The minimum is even, which keeps the two sides equal.
 */
const repsScale = ({ isAlternating }: Movement): Scale => ({
  min: 2,
  max: 100,
  step: isAlternating ? 2 : 1,
});

interface SettingsProps {
  readonly form: MovementForm;
  readonly movement: Movement;
  readonly onChange: (form: MovementForm) => void;
}

/**
 * Used for the radio row and for the stepper beside it, so that both name the same unit.
 */
function repsLabel(
  { isAlternating, isTwoSided }: Movement,
  { movementSide }: MovementForm,
): string {
  // Tested before isTwoSided, because an alternating movement shows the total over both sides and
  // not a count per side.
  if (isAlternating) return summariesTexts.totalReps('titleCase');
  return isTwoSided ? detailsTexts.repsPerSide(movementSide ?? 'both') : commonTexts.reps;
}

const secondsLabel = ({ isTwoSided }: Movement): string =>
  isTwoSided ? builderTexts.secondsPerSide : builderTexts.seconds;

/**
 * Counts the sets by repsPerSet even where seconds are shown, so that array must have an entry for
 * each set in timed movements too. The warm-up is one of the entries: 4 entries with a warm-up
 * read as a warm-up plus 3 sets.
 */
const countText = ({ repsPerSet, startWithWarmUp }: MovementForm): string =>
  startWithWarmUp
    ? builderTexts.warmUpPlusNumSets(repsPerSet.length - 1)
    : commonTexts.numSets(repsPerSet.length);

interface ValuesProps extends Pick<SettingsProps, 'form'> {
  readonly label: string;
  readonly scale: Scale;
  /**
   * One entry for each set in order, starting with the warm-up if there is one.
   */
  readonly values: readonly number[];
  /**
   * Takes an index that starts at 0. The single stepper for all sets has no index and gets no test
   * key.
   */
  readonly testKeyOf: (index: number) => string;
  /** Undefined if the values are disabled. */
  readonly onChange?: ((values: readonly number[]) => void) | undefined;
}

/** Shows one value for all sets, or one for each set. */
function Values({ form, label, scale, values, testKeyOf, onChange }: ValuesProps) {
  const onHintShown = useStepperHint();
  // Without an index, the stepper shows the first value and withValue writes the new one to every
  // set: [12, 12, 10] becomes [8, 8, 8]. With index 0 it also changes the equal values that
  // follow, giving [8, 8, 10].
  const stepper = (index?: number) => {
    // Comes out as false for the single stepper. The label then leaves it out through filter, and
    // the caption turns it into undefined.
    const caption =
      index === 0 && form.startWithWarmUp
        ? builderTexts.warmUpSetNumber(1)
        : index !== undefined && commonTexts.setNumber(index + 1);
    return (
      <ValueStepper
        key={index}
        {...scale}
        label={[label, caption].filter(Boolean).join(', ')}
        caption={caption || undefined}
        testKey={index === undefined ? undefined : testKeyOf(index)}
        value={values[index ?? 0]}
        onChange={onChange && ((value) => onChange(withValue(values, value, index)))}
        onHintShown={onHintShown}
      />
    );
  };
  // Disabled values shrink to one stepper even if allSetsShown is true. In SetsAndReps this folds
  // up the row whose mode is not chosen.
  const areAllShown = onChange !== undefined && form.allSetsShown;
  return (
    <Collapse isOpen={areAllShown} duration={350}>
      <div className={css.sets}>
        {areAllShown ? values.map((_, index) => stepper(index)) : stepper()}
      </div>
    </Collapse>
  );
}

/** Shows or hides the separate values of all sets. Disabled while the values differ. */
function AllSetsToggle({
  form,
  onChange,
  values,
}: Omit<SettingsProps, 'movement'> & { readonly values: readonly number[] }) {
  const { allSetsShown } = form;
  const label = allSetsShown ? builderTexts.hideAllSets : builderTexts.showAllSets;
  // A single set has nothing to expand. Values that differ can't be hidden, since one stepper
  // would show only the first: [10, 10, 8] must stay open, while [10, 10, 10] may close. Opening
  // is possible either way.
  const canToggle = values.length > 1 && !(allSetsShown && new Set(values).size > 1);
  return (
    <AppButton
      kind="text"
      size="small"
      upperCase
      className={css.toggle}
      label={label}
      cta={{ buttonText: label }}
      testKey={`e2e:${label.toLowerCase().replaceAll(' ', '_')}_button`}
      trailingIcon={<Icon of={allSetsShown ? ChevronUp : ChevronDown} size={16} />}
      onTap={canToggle ? () => onChange({ ...form, allSetsShown: !allSetsShown }) : undefined}
    />
  );
}

interface SetsSettingsProps extends SettingsProps {
  /**
   * Separate from onChange because the page checks the set limit before it adds the warm-up, and
   * may refuse.
   */
  readonly onWarmUp: (isOn: boolean) => void;
}

/** Settings of a movement with reps, which can also be done by time or as drop sets. */
function SetsAndReps({ form, movement, onChange, onWarmUp }: SetsSettingsProps) {
  // Reps and seconds are separate arrays in the form, and each row below edits only its own.
  const { mode, repsPerSet, secondsPerSet } = form;
  // Goes through selectMode instead of setting the mode directly, since the change can affect
  // other fields: differing seconds, for example, turn allSetsShown on. A row that reports being
  // turned off is ignored.
  const choice = (of: SetsAndRepsMode, label: string) => (
    <RadioRow
      label={label}
      value={mode === of}
      onChange={(isChosen) => isChosen && onChange(selectMode(form, of))}
    />
  );
  // The rows for reps and seconds both stay visible. The one that isn't chosen gets no onChange,
  // which disables its stepper, and its toggle for all sets is left out.
  return (
    <SettingsSection
      title={builderTexts.setsAndReps}
      subtitle={countText(form)}
      infoPage="setTypesInfo"
    >
      <SwitchRow
        size="small"
        title={builderTexts.addWarmUpSet}
        value={form.startWithWarmUp}
        onChange={onWarmUp}
        testKey="e2e:add_warm_up_set_switch"
      />
      <ChoiceGroup label={builderTexts.setsAndReps}>
        <div className={css.line}>
          {choice('reps', repsLabel(movement, form))}
          <Values
            form={form}
            label={repsLabel(movement, form)}
            scale={repsScale(movement)}
            values={repsPerSet}
            testKeyOf={(index) => `e2e:edit-movement-reps-set-${index}`}
            onChange={
              mode === 'reps' ? (next) => onChange({ ...form, repsPerSet: next }) : undefined
            }
          />
        </div>
        {mode === 'reps' && <AllSetsToggle form={form} onChange={onChange} values={repsPerSet} />}
        <div className={css.line}>
          {choice('duration', secondsLabel(movement))}
          <Values
            form={form}
            label={secondsLabel(movement)}
            scale={secondsScale}
            values={secondsPerSet}
            testKeyOf={(index) => `e2e:edit-movement-duration-set-${index}`}
            onChange={
              mode === 'duration' ? (next) => onChange({ ...form, secondsPerSet: next }) : undefined
            }
          />
        </div>
        {mode === 'duration' && (
          <AllSetsToggle form={form} onChange={onChange} values={secondsPerSet} />
        )}
        {allowsDropSets(movement) && (
          <div className={css.line}>
            {choice('dropSet', commonTexts.dropSet)}
            <span className={mode === 'dropSet' ? '' : css.muted}>{commonTexts.liftToFailure}</span>
          </div>
        )}
      </ChoiceGroup>
    </SettingsSection>
  );
}

/** Settings of a movement that is done by time, with an optional resistance level. */
function SetsAndDuration({ form, movement, onChange }: SettingsProps) {
  const onHintShown = useStepperHint();
  const { secondsPerSet, resistanceLevel } = form;
  // Compares with undefined, so the presence of a level decides and not its size.
  const hasLevel = resistanceLevel !== undefined;
  const label = secondsLabel(movement);
  // With a resistance level, all sets share one duration. Values gets a copy of the form with
  // allSetsShown off, so a change reaches every set, and the level stepper takes the place of the
  // toggle. The copy is only for display: edits spread the original form.
  return (
    <SettingsSection
      title={hasLevel ? builderTexts.setType : builderTexts.setsAndDuration}
      subtitle={countText(form)}
      infoPage={hasLevel ? 'setTypesInfo' : undefined}
    >
      <div className={css.line}>
        {label}
        <Values
          form={hasLevel ? { ...form, allSetsShown: false } : form}
          label={label}
          scale={secondsScale}
          values={secondsPerSet}
          testKeyOf={(index) => `e2e:edit-movement-duration-set-${index + 1}`}
          onChange={(next) => onChange({ ...form, secondsPerSet: next })}
        />
      </div>
      {hasLevel ? (
        <div className={css.line}>
          {builderTexts.resistance}
          <ValueStepper
            {...levelScale}
            label={builderTexts.resistance}
            value={resistanceLevel}
            onChange={(level) => onChange({ ...form, resistanceLevel: level })}
            onHintShown={onHintShown}
            testKey="e2e:resistance-container"
          />
        </div>
      ) : (
        <AllSetsToggle form={form} onChange={onChange} values={secondsPerSet} />
      )}
    </SettingsSection>
  );
}

/** The sets of a movement, with their reps or duration. */
export const SetsSettings = (props: SetsSettingsProps) =>
  hasVisibleReps(props.movement) && props.form.resistanceLevel === undefined ? (
    <SetsAndReps {...props} />
  ) : (
    <SetsAndDuration {...props} />
  );
