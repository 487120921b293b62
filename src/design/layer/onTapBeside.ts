import type { MouseEvent } from 'react';

/**
 * Closes an element above the page when the member taps beside it:
 * `<dialog {...onTapBeside(close)}>`. The browser can't do this itself, because the same tap would
 * then reach the page below. The second tap of a double tap is ignored, because the first one may
 * have opened the element.
 */
export const onTapBeside = (close: (opened: HTMLElement) => void) => ({
  onClick: ({ target, currentTarget, detail }: MouseEvent<HTMLElement>) => {
    if (target === currentTarget && detail < 2) close(currentTarget);
  },
});
