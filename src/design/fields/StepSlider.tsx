import type { CSSProperties } from 'react';
import { onScale } from './scale.ts';
import css from './StepSlider.module.css';

interface StepSliderProps {
  /** What a screen reader calls it. */
  readonly label: string;
  /** What each stop stands for, two at least. */
  readonly stops: readonly string[];
  readonly index: number;
  readonly onChange: (index: number) => void;
  readonly testKey?: string | undefined;
}

/** A slider over a few stops. */
export function StepSlider({ label, stops, index, onChange, testKey }: StepSliderProps) {
  const chosen = onScale({ min: 0, max: stops.length - 1 }, index);
  return (
    <input
      type="range"
      min={0}
      max={stops.length - 1}
      value={chosen}
      aria-label={label}
      aria-valuetext={stops[chosen]}
      data-testid={testKey}
      className={css.slider}
      style={{ '--stops': stops.length } as CSSProperties}
      onChange={({ target }) => onChange(target.valueAsNumber)}
    />
  );
}
