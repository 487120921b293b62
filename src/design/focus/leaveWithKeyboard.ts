import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { focusOnceDrawn } from './focusOn.ts';

/** Minimum height of the on-screen keyboard, in pixels. */
const KEYBOARD = 100;
/**
 * Maximum time between the closing of the keyboard and of the app, if the member has left the app.
 */
const TOGETHER_MS = 2_000;
const isJustPast = (time: number): boolean => performance.now() - time < TOGETHER_MS;

/**
 * Removes the focus from a field when the member closes the on-screen keyboard, because some phones
 * don't. If the member has only opened another app, the field gets the focus back.
 */
export function leaveWithKeyboard(field: HTMLElement): () => void {
  const viewport = window.visualViewport!;
  let { width, height } = viewport;
  let leftAt = -Infinity;
  let backAt = -Infinity;
  let isAway = false;
  const follow = () => {
    const hasLeft = viewport.width === width && viewport.height - height > KEYBOARD;
    ({ width, height } = viewport);
    if (!hasLeft || document.activeElement !== field || isJustPast(backAt)) return;
    leftAt = performance.now();
    field.blur();
  };
  viewport.addEventListener('resize', follow);
  const unsubscribe = subscribeToAppLifecycle((state) => {
    if (state === 'resumed' && isAway) {
      backAt = performance.now(); // some phones resize the page only after the return
      focusOnceDrawn(() => field);
    }
    isAway = state === 'paused' && (document.activeElement === field || isJustPast(leftAt));
  });
  return () => {
    viewport.removeEventListener('resize', follow);
    unsubscribe();
  };
}
