import type { CSSProperties } from 'react';
import { useRef } from 'react';
import { formatClockDuration } from '#l10n/format.ts';
import { onScale } from './scale.ts';
import css from './TimelineDurationSlider.module.css';

interface TimelineDurationSliderProps {
  /** What a screen reader calls it. */
  readonly label: string;
  /** Seconds, as `max`. */
  readonly value: number;
  readonly max: number;
  readonly onChange: (value: number) => void;
  /** The member takes hold of it, and lets go. */
  readonly onChangeStart: () => void;
  readonly onChangeEnd: (value: number) => void;
}

/** Seeks in what is being played. */
export function TimelineDurationSlider({
  label,
  value,
  max: length,
  onChange,
  onChangeStart,
  onChangeEnd,
}: TimelineDurationSliderProps) {
  const isHeld = useRef(false);
  const max = onScale({ min: 0, max: Infinity }, length);
  const shown = onScale({ min: 0, max }, value);
  const begin = () => {
    if (!isHeld.current) onChangeStart();
    isHeld.current = true;
  };
  const end = ({ currentTarget }: { currentTarget: HTMLInputElement }) => {
    if (isHeld.current) onChangeEnd(currentTarget.valueAsNumber);
    isHeld.current = false;
  };
  return (
    <input
      type="range"
      min={0}
      max={max}
      step="any"
      value={shown}
      aria-label={label}
      aria-valuetext={formatClockDuration(shown)}
      data-testid="e2e:timeline-duration-slider"
      className={css.slider}
      style={{ '--part': max > 0 ? shown / max : 0 } as CSSProperties}
      onPointerDown={begin}
      onPointerUp={end}
      onPointerCancel={end}
      onKeyUp={end}
      onBlur={end}
      onChange={({ target }) => {
        begin(); // by a key or a screen reader
        onChange(target.valueAsNumber);
      }}
    />
  );
}
