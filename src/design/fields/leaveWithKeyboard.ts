/** What the phone's keyboard covers at the least. */
const KEYBOARD = 100;

/**
 * Takes the focus from a field when the member puts the keyboard away. A phone that has a key for it
 * leaves the focus behind.
 */
export function leaveWithKeyboard(field: HTMLElement): () => void {
  const seen = window.visualViewport!;
  let { width, height } = seen;
  const follow = () => {
    const hasLeft = seen.width === width && seen.height - height > KEYBOARD;
    ({ width, height } = seen);
    if (hasLeft) field.blur();
  };
  seen.addEventListener('resize', follow);
  return () => seen.removeEventListener('resize', follow);
}
