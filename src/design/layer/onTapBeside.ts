import type { MouseEvent } from 'react';

/**
 * For what lies over a page: `<dialog {...onTapBeside(close)}>`. If the browser itself closed it, the
 * same tap would go on to what lies below. The second half of a double tap doesn't count: the first
 * one may just have opened it.
 */
export const onTapBeside = (close: (opened: HTMLElement) => void) => ({
  onClick: ({ target, currentTarget, detail }: MouseEvent<HTMLElement>) => {
    if (target === currentTarget && detail < 2) close(currentTarget);
  },
});
