import type { MouseEvent } from 'react';

/** The element on which the latest press began. */
let pressed: EventTarget | undefined;

/**
 * Closes an element above the page when the member taps beside it:
 * `<dialog {...onClickOutside(close)}>`. The browser can't do this itself, because the same tap
 * would then reach the page below. The second tap of a double tap is ignored, because the first one
 * may have opened the element. So are taps while the element is still invisible.
 */
export const onClickOutside = (close: (opened: HTMLElement) => void) => ({
  onMouseDown: ({ target }: MouseEvent<HTMLElement>) => {
    pressed = target;
  },
  onClick: ({ target, currentTarget, detail }: MouseEvent<HTMLElement>) => {
    // If the mouse moves from a field to the backdrop, the browser also reports a click on the
    // dialog.
    const isBeside = target === currentTarget && pressed === currentTarget;
    const isVisible = getComputedStyle(currentTarget).opacity !== '0';
    if (isBeside && isVisible && detail < 2) close(currentTarget);
  },
});
