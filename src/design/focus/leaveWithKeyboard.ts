import { followAppLifecycle } from '#host/lifecycle.ts';
import { focusOnceDrawn } from './focusOn.ts';

/** What the phone's keyboard covers at the least. */
const KEYBOARD = 100;
/** So close together the keyboard and the app itself go, if that is what the member has left. */
const TOGETHER_MS = 2_000;
const isJustPast = (time: number): boolean => performance.now() - time < TOGETHER_MS;

/**
 * Takes the focus from a field when the member puts the keyboard away. A phone that has a key for it
 * leaves the focus behind. If they have only looked at another app, the field has it again.
 */
export function leaveWithKeyboard(field: HTMLElement): () => void {
  const seen = window.visualViewport!;
  let { width, height } = seen;
  let leftAt = -Infinity;
  let backAt = -Infinity;
  let isAway = false;
  const follow = () => {
    const hasLeft = seen.width === width && seen.height - height > KEYBOARD;
    ({ width, height } = seen);
    if (!hasLeft || document.activeElement !== field || isJustPast(backAt)) return;
    leftAt = performance.now();
    field.blur();
  };
  seen.addEventListener('resize', follow);
  const unfollow = followAppLifecycle((state) => {
    if (state === 'resumed' && isAway) {
      backAt = performance.now(); // some phones tell only now that the keyboard has gone
      focusOnceDrawn(() => field);
    }
    isAway = state === 'paused' && (document.activeElement === field || isJustPast(leftAt));
  });
  return () => {
    seen.removeEventListener('resize', follow);
    unfollow();
  };
}
