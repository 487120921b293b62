import type { CSSProperties } from 'react';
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
export const StepSlider = ({ label, stops, index, onChange, testKey }: StepSliderProps) => (
  <input
    type="range"
    min={0}
    max={stops.length - 1}
    value={index}
    aria-label={label}
    aria-valuetext={stops[index]}
    data-testid={testKey}
    className={css.slider}
    style={{ '--stops': stops.length } as CSSProperties}
    onChange={({ target }) => onChange(target.valueAsNumber)}
  />
);
