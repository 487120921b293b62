import type { FocusEvent } from 'react';
import { useLayoutEffect, useRef, useState } from 'react';
import { focusNeighborOf } from './returnFocus.ts';

/**
 * Keeps members who use the keyboard from losing the focus when their button is disabled or
 * removed, often by their own key press. While `isHeld` is true, the button must not be disabled.
 * When it is removed, the next element gets the focus.
 */
export function useKeptFocus() {
  const [isHeld, hold] = useState(false);
  const reached = useRef<HTMLElement>(undefined);
  useLayoutEffect(
    () => () => {
      if (reached.current) focusNeighborOf(reached.current);
    },
    [],
  );
  return {
    isHeld,
    /** Capture handlers, so that the component can still use `onFocus` and `onBlur`. */
    follow: {
      onFocusCapture: ({ currentTarget }: FocusEvent<HTMLElement>) => {
        const isByKey = currentTarget.matches(':focus-visible');
        reached.current = isByKey ? currentTarget : undefined;
        hold(isByKey);
      },
      onBlurCapture: ({ currentTarget }: FocusEvent<HTMLElement>) => {
        const isWindowLeft = document.activeElement === currentTarget; // the button gets the focus back on return
        if (!isWindowLeft) hold(false);
      },
    },
  };
}
