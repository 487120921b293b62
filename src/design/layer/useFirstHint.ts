import type { RefObject } from 'react';
import { useEffect, useEffectEvent, useRef } from 'react';
import { usePageVisible } from '#navigation/pageContext.ts';
import type { TooltipOptions } from './openTooltip.tsx';
import { openTooltip } from './openTooltip.tsx';

export interface FirstHint extends Omit<TooltipOptions, 'isUnasked'> {
  /** Called when the tooltip has opened, to store that the member has seen it. */
  readonly onShown?: (() => void) | undefined;
}

/** Wait until the page no longer moves. */
const DELAY_MS = 1_000;

/**
 * Explains a button or a tab in a tooltip soon after the page has opened. By default, the tooltip
 * is below the button.
 */
export function useFirstHint(button: RefObject<Element | null>, hint: FirstHint | undefined): void {
  const isVisible = usePageVisible();
  const isDue = isVisible && hint !== undefined;
  const shown = useRef<ReturnType<typeof openTooltip>>(undefined);
  const show = useEffectEvent(() => {
    if (!hint || !button.current) return;
    const { onShown, ...words } = hint;
    const place = { side: 'below', align: 'right' } as const;
    shown.current = openTooltip(button.current, { ...place, ...words, isUnasked: true });
    if (shown.current) onShown?.();
  });
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(show, DELAY_MS);
    return () => clearTimeout(timer);
  }, [isDue]);
  // Keep the tooltip open when `hint` becomes undefined, because `onShown` causes that.
  useEffect(() => () => shown.current?.close(), [isVisible]);
}
