import { followAccelerometer } from '#host/accelerometer.ts';
import { appLifecycle, followAppLifecycle } from '#host/lifecycle.ts';
import { openDeveloperTools } from '../openDeveloperTools.ts';
import { isEdgeSwipe } from './edgeSwipe.ts';
import { shakeDetector } from './shakes.ts';

const open = () => void openDeveloperTools();

/** The phone feels its movements only while the member sees the app. */
function followShakes(): () => void {
  const feel = shakeDetector(open);
  let stop = () => {};
  const follow = () => {
    stop();
    stop = appLifecycle() === 'resumed' ? followAccelerometer(feel) : () => {};
  };
  follow();
  const leave = followAppLifecycle(follow);
  return () => {
    leave();
    stop();
  };
}

function followEdgeSwipes(signal: AbortSignal): void {
  let places: number[] = [];
  const watch = (type: 'pointerdown' | 'pointermove' | 'pointerup', see: (x: number) => void) =>
    addEventListener(type, ({ clientX }) => see(clientX), { capture: true, signal });
  watch('pointerdown', (x) => (places = [x]));
  watch('pointermove', (x) => places.length > 0 && places.push(x));
  watch('pointerup', () => {
    if (isEdgeSwipe(places, innerWidth)) open();
    places = [];
  });
  addEventListener('pointercancel', () => (places = []), { capture: true, signal });
}

/** Opens the developer tools when the phone is shaken, or swiped from edge to edge and back. */
export function followGestures(): () => void {
  const stopShakes = followShakes();
  const swipes = new AbortController();
  followEdgeSwipes(swipes.signal);
  return () => {
    stopShakes();
    swipes.abort();
  };
}
