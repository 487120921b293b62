import type { FocusEvent } from 'react';
import { useLayoutEffect, useState } from 'react';

const STOPS = 'button:enabled, a[href], input:enabled, textarea:enabled, summary, [tabindex="0"]';

/** Takes the focus to what comes next on the page, else to what came before. */
function passOn(gone: HTMLElement): void {
  const page = gone.closest('dialog, [data-frame]') ?? document;
  const stops = Array.from(page.querySelectorAll<HTMLElement>(STOPS));
  const at = stops.indexOf(gone);
  const nearest = [...stops.slice(at + 1), ...stops.slice(0, at).toReversed()];
  // By then it is known what else has gone with it, and whether the page has led them on by itself.
  queueMicrotask(() => {
    if (document.activeElement !== document.body) return;
    nearest.find((one) => one.isConnected && !one.closest('[inert]'))?.focus();
  });
}

/**
 * Whoever goes by keyboard would be nowhere when the button that they are on is disabled or goes away, often by
 * their own press. While it `isHeld`, it must not be disabled; once it has gone, they are on the next one.
 */
export function useKeptFocus() {
  const [held, hold] = useState<HTMLElement>();
  useLayoutEffect(
    () => () => {
      if (held && held === document.activeElement) passOn(held);
    },
    [held],
  );
  return {
    isHeld: held !== undefined,
    /** They leave `onFocus` and `onBlur` to whoever uses the button. */
    follow: {
      onFocusCapture: ({ currentTarget }: FocusEvent<HTMLElement>) => {
        if (currentTarget.matches(':focus-visible')) hold(currentTarget);
      },
      onBlurCapture: ({ currentTarget }: FocusEvent<HTMLElement>) => {
        const isWindowLeft = document.activeElement === currentTarget; // they come back to the button
        if (!isWindowLeft) hold(undefined);
      },
    },
  };
}
