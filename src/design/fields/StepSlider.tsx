import type { CSSProperties } from 'react';
import { onScale } from './scale.ts';
import css from './StepSlider.module.css';

interface StepSliderProps {
  /** Name for screen readers. */
  readonly label: string;
  /** Names of the stops for screen readers. At least two. */
  readonly stops: readonly string[];
  readonly index: number;
  readonly onChange: (index: number) => void;
  readonly testKey?: string | undefined;
}

/** A slider with a few fixed stops. */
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
