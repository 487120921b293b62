import type { FocusEvent } from 'react';
import { useLayoutEffect, useRef, useState } from 'react';
import { passFocusOn } from './returnFocus.ts';

/**
 * Whoever goes by keyboard would be nowhere when the button that they are on is disabled or goes away, often by
 * their own press. While it `isHeld`, it must not be disabled; once it has gone, they are on the next one.
 */
export function useKeptFocus() {
  const [isHeld, hold] = useState(false);
  const reached = useRef<HTMLElement>(undefined);
  useLayoutEffect(
    () => () => {
      if (reached.current) passFocusOn(reached.current);
    },
    [],
  );
  return {
    isHeld,
    /** They leave `onFocus` and `onBlur` to whoever uses the button. */
    follow: {
      onFocusCapture: ({ currentTarget }: FocusEvent<HTMLElement>) => {
        const isByKey = currentTarget.matches(':focus-visible');
        reached.current = isByKey ? currentTarget : undefined;
        hold(isByKey);
      },
      onBlurCapture: ({ currentTarget }: FocusEvent<HTMLElement>) => {
        const isWindowLeft = document.activeElement === currentTarget; // they come back to the button
        if (!isWindowLeft) hold(false);
      },
    },
  };
}
