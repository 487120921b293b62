import { lightImpactHaptic } from '#host/haptics.ts';
import { ChoiceGroup } from './ChoiceGroup.tsx';
import css from './CircleOptionPicker.module.css';
import { Mark } from './Mark.tsx';

interface CircleOptionPickerProps {
  /** Name of the group for screen readers. */
  readonly label: string;
  readonly options: readonly string[];
  readonly selected?: string | undefined;
  /** Called with undefined when the member clears the selection. */
  readonly onChange: (option: string | undefined) => void;
}

/** A few options side by side. At most one is selected. */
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
          variant="disc"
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
