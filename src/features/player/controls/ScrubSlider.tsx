import { TimelineDurationSlider } from '#design/fields/TimelineDurationSlider.tsx';
import { commonTexts } from '#l10n/common.ts';
import { microseconds, seconds } from '#models/kernel/dateTime.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { usePosition } from '../video/useTimelinePlayer.ts';
import type { Controls } from './useControls.ts';

interface ScrubSliderProps {
  readonly player: TimelinePlayer;
  readonly controls: Controls;
}

/**
 * The slider that seeks in a video. A paused video follows the drag. A playing one seeks when the
 * drag ends.
 */
export function ScrubSlider({ player, controls }: ScrubSliderProps) {
  const length = useStoreSelector(player.state, ({ duration }) => duration ?? 0);
  // Smaller steps wouldn't be visible.
  const step = microseconds(Math.max(length / 400, seconds(1) / 4));
  const position = usePosition(player, step);
  const seek = (to: number) => player.seekTo(seconds(to));
  return (
    <TimelineDurationSlider
      label={commonTexts.progress}
      value={position / seconds(1)}
      max={length / seconds(1)}
      isEnabled={controls.areShown}
      onHold={controls.hold}
      onDrag={controls.isPaused ? seek : undefined}
      onSeek={seek}
    />
  );
}
