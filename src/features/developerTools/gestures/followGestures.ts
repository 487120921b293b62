import { subscribeToAccelerometer } from '#host/accelerometer.ts';
import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { openDeveloperTools } from '../openDeveloperTools.ts';
import { isEdgeSwipe } from './edgeSwipe.ts';
import { shakeDetector } from './shakes.ts';

const open = () => void openDeveloperTools();

/** Detects shakes while the app is in the foreground. */
function followShakes(): () => void {
  const feel = shakeDetector(open);
  let stop = () => {};
  const follow = () => {
    stop();
    stop = appLifecycle() === 'resumed' ? subscribeToAccelerometer(feel) : () => {};
  };
  follow();
  const leave = subscribeToAppLifecycle(follow);
  return () => {
    leave();
    stop();
  };
}

/**
 * Detects edge swipes by touch events, because the browser cancels pointer events when it starts to
 * scroll.
 */
function followEdgeSwipes(signal: AbortSignal): void {
  let places: number[] = [];
  const options = { capture: true, passive: true, signal };
  const see = ({ type, touches: [finger] }: TouchEvent) => {
    if (type === 'touchstart') places = [];
    places.push(finger!.clientX);
  };
  addEventListener('touchstart', see, options);
  addEventListener('touchmove', see, options);
  addEventListener('touchend', () => isEdgeSwipe(places, innerWidth) && open(), options);
}

/**
 * Opens the developer tools when the phone is shaken, or when a finger swipes from edge to edge and
 * back.
 */
export function followGestures(): () => void {
  const stopShakes = followShakes();
  const swipes = new AbortController();
  followEdgeSwipes(swipes.signal);
  return () => {
    stopShakes();
    swipes.abort();
  };
}
