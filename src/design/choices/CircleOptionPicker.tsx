import { lightImpactHaptic } from '#host/haptics.ts';
import { ChoiceGroup } from './ChoiceGroup.tsx';
import css from './CircleOptionPicker.module.css';
import { Mark } from './Mark.tsx';

interface CircleOptionPickerProps {
  /** What is to be chosen, for a screen reader. */
  readonly label: string;
  readonly options: readonly string[];
  readonly selected?: string | undefined;
  /** Gets nothing when the member takes the choice back. */
  readonly onChange: (option: string | undefined) => void;
}

/** A few options side by side, of which one or none is chosen. */
export const CircleOptionPicker = ({
  label,
  options,
  selected,
  onChange,
}: CircleOptionPickerProps) => (
  <ChoiceGroup label={label} className={css.options}>
    {options.map((option) => (
      <label key={option} className={css.option}>
        <Mark
          isSingle
          look="disc"
          value={option === selected}
          onChange={(isChosen) => {
            lightImpactHaptic();
            onChange(isChosen ? option : undefined);
          }}
        />
        {option}
      </label>
    ))}
  </ChoiceGroup>
);
