/*
 * Turns pointer events into moves, taps and double taps. `begin` records a finger, `move` reports
 * positions once the gesture is more than a tap, and `end` decides what it was when the last
 * finger lifts. They share `fingers` and `start`; a defined `start` means that the gesture can
 * still be a tap.
 */
import type { Point } from '#models/size.ts';

/**
 * A single tap is reported only after this delay, since a second one may follow.
 */
const DOUBLE_TAP_MS = 280;
/** Maximum movement of a tap, in pixels. */
const TAP_REACH = 12;

interface Listeners {
  /** Called when one or two fingers move. Points are relative to the center of the element. */
  readonly onMove: (from: readonly Point[], to: readonly Point[]) => void;
  readonly onEnd: () => void;
  readonly onTap: () => void;
  readonly onDoubleTap: (at: Point) => void;
}

/** Tracks the fingers or the mouse on an element until the returned function is called. */
export function trackPointers(element: HTMLElement, listeners: Listeners): () => void {
  const controller = new AbortController();
  // Updating a key keeps its place in a `Map`, so the same index in `from` and `to` is the same
  // finger.
  const fingers = new Map<number, Point>();
  let start: Point | undefined;
  let tapTimer = 0;

  const pointOf = ({ clientX, clientY }: PointerEvent): Point => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return { x: clientX - left - width / 2, y: clientY - top - height / 2 };
  };
  const begin = (event: PointerEvent): void => {
    if (fingers.size === 2 || event.button !== 0) return;
    element.setPointerCapture(event.pointerId);
    const point = pointOf(event);
    start = fingers.size === 0 ? point : undefined; // two fingers are never a tap
    fingers.set(event.pointerId, point);
  };
  const move = (event: PointerEvent): void => {
    if (!fingers.has(event.pointerId)) return;
    const point = pointOf(event);
    // `fingers` isn't updated within the reach, so the first reported move covers the whole
    // distance from the start.
    if (start && Math.hypot(point.x - start.x, point.y - start.y) <= TAP_REACH) return;
    start = undefined;
    const from = [...fingers.values()];
    fingers.set(event.pointerId, point);
    listeners.onMove(from, [...fingers.values()]);
  };
  const tap = (at: Point): void => {
    if (tapTimer) {
      clearTimeout(tapTimer);
      tapTimer = 0;
      return listeners.onDoubleTap(at);
    }
    tapTimer = window.setTimeout(() => {
      tapTimer = 0;
      listeners.onTap();
    }, DOUBLE_TAP_MS);
  };
  const end = ({ pointerId, type }: PointerEvent): void => {
    // A third finger was never recorded, so lifting it changes nothing.
    if (!fingers.delete(pointerId) || fingers.size > 0) return;
    // A cancelled pointer that hasn't moved beyond the reach calls no listener.
    if (!start) listeners.onEnd();
    else if (type === 'pointerup') tap(start);
  };
  const { signal } = controller;
  // Otherwise a waiting tap would still be reported after tracking has stopped.
  signal.addEventListener('abort', () => clearTimeout(tapTimer));
  element.addEventListener('pointerdown', begin, { signal });
  element.addEventListener('pointermove', move, { signal });
  element.addEventListener('pointerup', end, { signal });
  element.addEventListener('pointercancel', end, { signal });
  return () => controller.abort();
}
