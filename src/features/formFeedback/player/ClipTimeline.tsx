/*
 * Draws the timeline of a clip and turns dragging, or changes of the hidden range input, into
 * jumps of the video. The clip owns the position: it flows in for drawing, and pointer and input
 * events both go back through goTo, which keeps them within the video. While a drag lasts, the
 * clip is told so and keeps the video paused.
 */
import type { PointerEvent } from 'react';
import { useRef } from 'react';
import { playedReps } from '#design/figures/clipTimeline.ts';
import { RepTimeline, SecondsTimeline } from '#design/figures/ClipTimeline.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration } from '#l10n/format.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';
import type { CoachingCue } from '../coachingCues.ts';
import css from './ClipPlayer.module.css';
import type { Clip } from './useClip.ts';

const SECOND_WIDTH = 20;
const REP_WIDTH = 102;
const KEY_STEP_MS = 500;

interface ClipTimelineProps {
  readonly clip: Clip;
  readonly cues: readonly CoachingCue[];
}

/** A timeline that moves along with the video. The member can drag it to another position. */
export function ClipTimeline({ clip, cues }: ClipTimelineProps) {
  const { reps, positionMs, durationMs, repNumber, isLooping, isHeld } = clip;
  const hasReps = reps.length > 0;
  const seconds = Math.max(1, Math.round(durationMs / 1_000));
  // Total width in pixels, used to convert a drag into time. Three reps give 306, and a 30-second
  // clip without reps gives 600.
  const width = hasReps ? reps.length * REP_WIDTH : seconds * SECOND_WIDTH;
  const drag = useRef<{ readonly x: number; readonly fromMs: number }>(undefined);
  const goTo = (toMs: number) => clip.drag(Math.min(Math.max(0, toMs), durationMs));

  const begin = ({ currentTarget, pointerId, isPrimary, clientX }: PointerEvent) => {
    // The duration is 0 until the player knows it, and goTo would then turn any movement into a
    // jump to 0.
    if (!isPrimary || durationMs === 0) return;
    currentTarget.setPointerCapture(pointerId);
    drag.current = { x: clientX, fromMs: positionMs };
    clip.setDragged(true);
  };
  const move = ({ clientX }: PointerEvent) => {
    // Measured from where the drag began, so rounding and clamping don't add up. With 30,000 ms
    // over 600 pixels, moving 60 pixels to the left goes 3,000 ms forward.
    if (drag.current) goTo(drag.current.fromMs - (durationMs * (clientX - drag.current.x)) / width);
  };
  const end = () => {
    drag.current = undefined;
    clip.setDragged(false);
  };
  // Before the first frame is shown there is no current rep yet, so the first one is named.
  const place = hasReps
    ? `${trainerLinkTexts.rep} ${repNumber ?? reps[0]!.number}`
    : formatClockDuration(positionMs / 1_000);
  const isAboutCue = isHeld || (isLooping && clip.cue?.overlay !== undefined);
  return (
    <div
      role="presentation"
      className={css.timeline}
      onPointerDown={begin}
      onPointerMove={move}
      onPointerUp={end}
      onPointerCancel={end}
    >
      <input
        type="range"
        aria-label={commonTexts.progress}
        aria-valuetext={place}
        min={0}
        max={durationMs}
        step={KEY_STEP_MS}
        value={positionMs}
        onChange={({ target }) => goTo(target.valueAsNumber)}
        className={css.slider}
      />
      {hasReps ? (
        <RepTimeline
          reps={reps}
          played={playedReps(reps, positionMs)}
          firstIndex={reps[0]!.number}
          currentIndex={isLooping ? repNumber : undefined}
          markedIndices={new Set(cues.map((cue) => cue.repNumber))}
        />
      ) : (
        <SecondsTimeline
          seconds={seconds}
          repTimes={cues.map(({ showAtMs }) => showAtMs)}
          played={durationMs > 0 ? positionMs / durationMs : 0}
        />
      )}
      <span className={`${css.place} ${isAboutCue ? css.fault : ''}`}>{place}</span>
    </div>
  );
}
