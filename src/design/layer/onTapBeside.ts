import type { MouseEvent } from 'react';

/** The element on which the latest press began. */
let pressed: EventTarget | undefined;

/**
 * For what lies over a page: `<dialog {...onTapBeside(close)}>`. If the browser itself closed it, the
 * same tap would go on to what lies below. The second half of a double tap doesn't count: the first
 * one may just have opened it.
 */
export const onTapBeside = (close: (opened: HTMLElement) => void) => ({
  onMouseDown: ({ target }: MouseEvent<HTMLElement>) => {
    pressed = target;
  },
  onClick: ({ target, currentTarget, detail }: MouseEvent<HTMLElement>) => {
    // If the mouse moves from a field to the backdrop, the browser also reports a click on the dialog.
    const isBeside = target === currentTarget && pressed === currentTarget;
    if (isBeside && detail < 2) close(currentTarget);
  },
});
