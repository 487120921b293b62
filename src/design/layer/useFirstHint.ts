import type { RefObject } from 'react';
import { useEffect, useEffectEvent } from 'react';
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
  const isDue = usePageVisible() && hint !== undefined;
  const show = useEffectEvent(() => {
    if (!hint || !button.current) return undefined;
    const { onShown, ...words } = hint;
    const place = { side: 'below', align: 'right' } as const;
    const shown = openTooltip(button.current, { ...place, ...words, isUnasked: true });
    if (shown) onShown?.();
    return shown;
  });
  useEffect(() => {
    if (!isDue) return;
    let shown: ReturnType<typeof show>;
    const timer = setTimeout(() => (shown = show()), DELAY_MS);
    return () => {
      clearTimeout(timer);
      shown?.close();
    };
  }, [isDue]);
}
