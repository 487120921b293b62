import type { CSSProperties } from 'react';
import { useRef, useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration } from '#l10n/format.ts';
import { microseconds, seconds } from '#models/kernel/dateTime.ts';
import { useSelected } from '#store/useSelected.ts';
import type { TimelinePlayer } from '../film/TimelinePlayer.ts';
import { usePosition } from '../film/useTimelinePlayer.ts';
import css from './HeadsUpDisplay.module.css';
import type { Controls } from './useControls.ts';

interface ScrubSliderProps {
  readonly player: TimelinePlayer;
  readonly controls: Controls;
}

/** A paused film follows the finger; one that plays goes on until the finger is lifted. */
export function ScrubSlider({ player, controls }: ScrubSliderProps) {
  const length = useSelected(player.state, ({ duration }) => duration ?? 0);
  // Nobody sees a smaller step.
  const step = microseconds(Math.max(length / 400, seconds(1) / 4));
  const position = usePosition(player, step);
  const [dragged, setDragged] = useState<number>();
  const isTouched = useRef(false);
  const value = dragged ?? position;
  const letGo = () => {
    isTouched.current = false;
    if (dragged !== undefined) player.seekTo(microseconds(dragged));
    setDragged(undefined);
    controls.hold(false);
  };
  return (
    <input
      type="range"
      aria-label={commonTexts.progress}
      aria-valuetext={formatClockDuration(value / seconds(1))}
      min={0}
      max={length}
      step="any"
      value={value}
      inert={!controls.areShown}
      className={css.slider}
      style={{ '--done': length > 0 ? value / length : 0 } as CSSProperties}
      onPointerDown={() => {
        isTouched.current = true;
        controls.hold(true);
      }}
      onChange={({ target }) => {
        const wanted = target.valueAsNumber;
        if (isTouched.current) setDragged(wanted);
        if (!isTouched.current || !controls.isPlaying) player.seekTo(microseconds(wanted));
      }}
      onPointerUp={letGo}
      onPointerCancel={letGo}
    />
  );
}
