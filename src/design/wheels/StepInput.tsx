import { useId } from 'react';
import css from './StepInput.module.css';

interface StepInputProps {
  /** What a screen reader calls it, and how it tells to use it. */
  readonly label: string;
  readonly description?: string | undefined;
  /** What the chosen stop stands for. */
  readonly valueText: string;
  readonly count: number;
  readonly index: number;
  readonly onChange: (index: number) => void;
}

/** Lets keys and screen readers choose on a wheel, over which it lies unseen. */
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
