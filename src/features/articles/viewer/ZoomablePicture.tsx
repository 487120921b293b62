import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { RemoteImage } from '#design/images/RemoteImage.tsx';
import type { Point } from '#models/size.ts';
import css from './MediaAssetFocusScreen.module.css';
import { trackPointers } from './trackPointers.ts';
import type { Zoom } from './zoom.ts';
import { keepInView, moveFingers, toggleMediaZoom, unzoomed } from './zoom.ts';

interface ZoomablePictureProps {
  readonly url: string;
  /** True if the image can have transparent parts. */
  readonly isPng: boolean;
  readonly onTap: () => void;
  /** Called when the member swipes the image away. */
  readonly onPulledAway: () => void;
}

/** Minimum distance of a swipe that closes the image, in pixels. */
const FAR_ENOUGH = 96;

/** An image that the member can zoom with two fingers or a double tap, move, and swipe away. */
export function ZoomablePicture({ url, isPng, onTap, onPulledAway }: ZoomablePictureProps) {
  const view = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(unzoomed);
  const [isHeld, setHeld] = useState(false);

  const inView = (next: Zoom): Zoom => {
    const { offsetWidth, offsetHeight } = view.current!.querySelector('img') ?? view.current!;
    return keepInView(next, { width: offsetWidth, height: offsetHeight });
  };
  const move = useEffectEvent((from: readonly Point[], to: readonly Point[]) => {
    setHeld(true);
    const next = moveFingers(zoom, from, to);
    setZoom(next.scale === 1 ? next : inView(next));
  });
  const end = useEffectEvent(() => {
    setHeld(false);
    if (zoom.scale > 1) return;
    if (Math.abs(zoom.y) > FAR_ENOUGH) onPulledAway();
    else setZoom(unzoomed);
  });
  const tap = useEffectEvent(() => {
    setZoom(unzoomed);
    onTap();
  });
  const toggle = useEffectEvent((at: Point) => setZoom(inView(toggleMediaZoom(zoom, at))));
  useEffect(
    () =>
      trackPointers(view.current!, {
        onMove: (from, to) => move(from, to),
        onEnd: () => end(),
        onTap: () => tap(),
        onDoubleTap: (at) => toggle(at),
      }),
    [],
  );

  return (
    <div ref={view} className={`${css.view} ${isHeld ? css.held : ''}`}>
      <div
        className={`${css.picture} ${isPng ? css.white : ''}`}
        style={{ translate: `${zoom.x}px ${zoom.y}px`, scale: zoom.scale }}
      >
        <RemoteImage url={url} />
      </div>
    </div>
  );
}
