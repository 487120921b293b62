import type { CSSProperties } from 'react';
import { useRef, useState } from 'react';
import { formatClockDuration } from '#l10n/format.ts';
import { onScale } from './scale.ts';
import css from './TimelineDurationSlider.module.css';

interface TimelineDurationSliderProps {
  /** What a screen reader calls it. */
  readonly label: string;
  /** Seconds, as `max`. */
  readonly value: number;
  readonly max: number;
  /** A finger takes hold of it, or lets go. */
  readonly onHold?: ((isHeld: boolean) => void) | undefined;
  /** The finger is above another place: the slider shows it, whatever `value` is. */
  readonly onDrag?: ((value: number) => void) | undefined;
  /** The member has chosen a place: the finger has let go, or a key was pressed. */
  readonly onSeek: (value: number) => void;
  /** Without it, it only tells how far the film is. */
  readonly isEnabled?: boolean | undefined;
}

/** Seeks in what is being played. */
export function TimelineDurationSlider({
  label,
  value,
  max: length,
  onHold,
  onDrag,
  onSeek,
  isEnabled = true,
}: TimelineDurationSliderProps) {
  const isHeld = useRef(false);
  const [dragged, setDragged] = useState<number>();
  const max = onScale({ min: 0, max: Infinity }, length);
  const shown = onScale({ min: 0, max }, dragged ?? value);
  const hold = () => {
    isHeld.current = true;
    onHold?.(true);
  };
  const letGo = () => {
    isHeld.current = false;
    if (dragged !== undefined) onSeek(dragged);
    setDragged(undefined);
    onHold?.(false);
  };
  const drag = (to: number) => {
    setDragged(to);
    onDrag?.(to);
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
      inert={!isEnabled}
      className={css.slider}
      style={{ '--done': max > 0 ? shown / max : 0 } as CSSProperties}
      onPointerDown={hold}
      onPointerUp={letGo}
      onPointerCancel={letGo}
      onChange={({ target }) => (isHeld.current ? drag : onSeek)(target.valueAsNumber)}
    />
  );
}
