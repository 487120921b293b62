import type { CSSProperties } from 'react';
import { useRef, useState } from 'react';
import { formatClockDuration } from '#l10n/format.ts';
import { onScale } from './scale.ts';
import css from './TimelineDurationSlider.module.css';

interface TimelineDurationSliderProps {
  /** Name for screen readers. */
  readonly label: string;
  /** Position in seconds. `max` is in seconds, too. */
  readonly value: number;
  readonly max: number;
  /** Called when the member touches the slider and when they release it. */
  readonly onHold?: ((isHeld: boolean) => void) | undefined;
  /**
   * Called while the member drags the thumb. The slider then shows the dragged position, not
   * `value`.
   */
  readonly onDrag?: ((value: number) => void) | undefined;
  /** Called when the member releases the thumb or presses an arrow key. */
  readonly onSeek: (value: number) => void;
  /** If false, the slider only shows the progress. */
  readonly isEnabled?: boolean | undefined;
}

/** A slider that shows the progress of a video and seeks in it. */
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
  const release = () => {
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
      onPointerUp={release}
      onPointerCancel={release}
      onChange={({ target }) => (isHeld.current ? drag : onSeek)(target.valueAsNumber)}
    />
  );
}
