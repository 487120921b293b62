import { useEffect, useRef, useState } from 'react';
import { cueOpacity } from '#design/figures/cueChevrons.ts';
import { CueLines, CueOverlay } from '#design/figures/CueOverlay.tsx';
import { useSize } from '#design/measure/useSize.ts';
import { prefersReducedMotion } from '#design/motion/reducedMotion.ts';
import type { Size } from '#models/size.ts';
import type { KeypointOverlay } from '../keypoints/overlay.ts';
import { ringsAt, spineAt } from '../keypoints/pointsAt.ts';
import css from './ClipPlayer.module.css';

/**
 * Returns a value that goes from 0 to 1 every second while it is running. With reduced motion, it
 * stays at 0.5.
 */
function usePulse(isRunning: boolean): number {
  const [t, setT] = useState(0.5);
  useEffect(() => {
    if (!isRunning || prefersReducedMotion()) return;
    const startedAt = performance.now();
    let request = 0;
    const step = (time: number) => {
      setT((Math.max(0, time - startedAt) / 1_000) % 1);
      request = requestAnimationFrame(step);
    };
    request = requestAnimationFrame(step);
    return () => {
      cancelAnimationFrame(request);
      setT(0.5);
    };
  }, [isRunning]);
  return t;
}

interface FormOverlayProps {
  readonly overlay: KeypointOverlay;
  readonly positionMs: number;
  /** True while the video pauses to show the mistake. */
  readonly isHeld: boolean;
}

function Drawing({
  overlay,
  positionMs,
  isHeld,
  size,
}: FormOverlayProps & { readonly size: Size }) {
  const pulse = usePulse(isHeld);
  // The overlay fades in and out within the second around the mistake.
  const t = (positionMs - overlay.keyFrameMs) / 1_000 + 0.5;
  if (!isHeld && (t < 0 || t > 1)) return undefined;
  if (overlay.kind !== 'spine')
    return (
      <CueOverlay
        points={ringsAt(overlay, positionMs, size)}
        direction={overlay.kind === 'knees' ? 'sideways' : 'down'}
        t={isHeld ? pulse : t}
        isCorrection={isHeld}
      />
    );
  const spine = spineAt(overlay, positionMs, size);
  if (!spine) return undefined;
  const { hips, upright, shoulders } = spine;
  const fault = { start: hips, end: shoulders, isFault: true };
  return (
    <div style={{ opacity: isHeld ? 1 : cueOpacity(t) }}>
      <CueLines lines={[{ start: hips, end: upright }, ...(isHeld ? [fault] : [])]} />
    </div>
  );
}

/** Marks the parts of the body that a cue is about. */
export function FormOverlay(props: FormOverlayProps) {
  const element = useRef<HTMLDivElement>(null);
  const size = useSize(element);
  return (
    <div ref={element} className={css.overlay}>
      {size && <Drawing {...props} size={size} />}
    </div>
  );
}
