import { useId } from 'react';
import css from './StepInput.module.css';

interface StepInputProps {
  /** Name for screen readers. `description` has the instructions. */
  readonly label: string;
  readonly description?: string | undefined;
  /** The text of the selected stop. */
  readonly valueText: string;
  readonly count: number;
  readonly index: number;
  readonly onChange: (index: number) => void;
}

/** An invisible slider over a wheel, for keyboards and screen readers. */
export function StepInput({
  label,
  description,
  valueText,
  count,
  index,
  onChange,
}: StepInputProps) {
  const id = useId();
  return (
    <>
      <input
        type="range"
        min={0}
        max={count - 1}
        value={index}
        aria-label={label}
        aria-describedby={id}
        aria-valuetext={valueText}
        className={css.input}
        onChange={({ target }) => onChange(target.valueAsNumber)}
      />
      <span id={id} hidden>
        {description}
      </span>
    </>
  );
}
