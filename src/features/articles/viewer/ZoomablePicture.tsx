import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { RemoteImage } from '#design/images/RemoteImage.tsx';
import { followFingers } from './followFingers.ts';
import css from './MediaAssetFocusScreen.module.css';
import type { Point, Zoom } from './zoom.ts';
import { keepInView, moveFingers, toggleMediaZoom, unzoomed } from './zoom.ts';

interface ZoomablePictureProps {
  readonly url: string;
  /** Parts of it may be transparent. */
  readonly isPng: boolean;
  readonly onTap: () => void;
  /** The member has drawn it away. */
  readonly onPulledAway: () => void;
}

/** From how far on a pull closes the picture, in pixels. */
const FAR_ENOUGH = 96;

/** Two fingers or a double tap bring it closer; one moves it, or draws it away. */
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
      followFingers(view.current!, {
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
