import type { RefObject } from 'react';
import { useEffect, useRef } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { openTooltip } from '../layer/openTooltip.tsx';

/**
 * Returns the delay in milliseconds until the hint appears if the member doesn't tap again.
 * Undefined without five taps within two seconds. `taps` are the times of the taps in milliseconds.
 */
export function hintDelay(taps: readonly number[]): number | undefined {
  const [first = 0, , , , fifth = Infinity] = taps;
  if (fifth - first > 2_000) return undefined;
  const sinceFirst = taps.at(-1)! - first;
  return sinceFirst < 1_000 ? 3_000 - sinceFirst : 1_000;
}

/**
 * Shows a hint that holding the button is faster than tapping it quickly. `onShown` is called when
 * the hint appears. If it is undefined, there is no hint.
 */
export function useHoldHint(
  button: RefObject<HTMLElement | null>,
  align: 'left' | 'right',
  onShown: (() => void) | undefined,
) {
  const taps = useRef<number[]>([]);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hint = useRef<{ readonly close: () => void }>(undefined);
  useEffect(
    () => () => {
      clearTimeout(waiting.current);
      hint.current?.close();
    },
    [],
  );
  const forget = () => {
    taps.current = [];
    clearTimeout(waiting.current);
  };
  const show = () => {
    forget();
    const text = commonTexts.longPressToSkipFaster;
    hint.current = openTooltip(button.current!, { text, align });
    if (hint.current) onShown?.();
  };
  const countTap = () => {
    if (!onShown) return;
    taps.current.push(performance.now());
    clearTimeout(waiting.current);
    const delay = hintDelay(taps.current);
    if (delay !== undefined) waiting.current = setTimeout(show, delay);
  };
  return { countTap, forget };
}
