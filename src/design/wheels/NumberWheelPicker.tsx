import { onScale } from '../fields/scale.ts';
import css from './NumberWheelPicker.module.css';
import { SnapScroller } from './SnapScroller.tsx';
import { StepInput } from './StepInput.tsx';

interface NumberWheelPickerProps {
  /** Name for screen readers. */
  readonly label: string;
  readonly values: readonly number[];
  readonly index: number;
  /** Shown beside the selected number. */
  readonly unitLabel: string;
  /** Called for each new index, even while the wheel is still turning. */
  readonly onChange: (index: number) => void;
  readonly testKey?: string | undefined;
}

/** A wheel of numbers, which have at least two digits. */
export function NumberWheelPicker({
  label,
  values,
  index: givenIndex,
  unitLabel,
  onChange,
  testKey,
}: NumberWheelPickerProps) {
  const index = onScale({ min: 0, max: values.length - 1 }, givenIndex);
  const stops = { count: values.length, index, onChange };
  return (
    <div className={css.wheel} data-testid={testKey}>
      <StepInput {...stops} label={label} valueText={`${values[index] ?? ''} ${unitLabel}`} />
      <SnapScroller {...stops} axis="y" spacing={40}>
        <ul className={css.items}>
          {values.map((value, position) => (
            <li key={position} className={`${css.item} ${position === index ? css.chosen : ''}`}>
              {String(value).padStart(2, '0')}
              <span className={css.unit}>{unitLabel}</span>
            </li>
          ))}
        </ul>
      </SnapScroller>
    </div>
  );
}
