import type { RefObject } from 'react';
import { useEffect, useEffectEvent } from 'react';
import { usePageVisible } from '#navigation/pageLife.ts';
import { isDialogOpen } from './openDialog.ts';
import { openHint } from './openHint.tsx';

export interface FirstHint {
  readonly title?: string | undefined;
  readonly text: string;
  /** Remembers that the member has seen it. */
  readonly onShown?: (() => void) | undefined;
}

/** The page has come to rest by then. */
const DELAY_MS = 1_000;

/** The hint lies over the page: a tap on what it explains would only take it away. */
function passTapOn(explained: Element, { result }: NonNullable<ReturnType<typeof openHint>>): void {
  const control = explained.closest('button') ?? explained;
  const done = new AbortController();
  const tap = ({ clientX: x, clientY: y }: MouseEvent) => {
    const { left, right, top, bottom } = control.getBoundingClientRect();
    if (left < x && x < right && top < y && y < bottom)
      control.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  };
  addEventListener('click', tap, { capture: true, signal: done.signal });
  void result.then(() => done.abort());
}

/** Explains a button or a tab unasked, soon after the page has opened. */
export function useFirstHint(button: RefObject<Element | null>, hint: FirstHint | undefined): void {
  const isDue = usePageVisible() && hint !== undefined;
  const show = useEffectEvent(() => {
    // Nothing unasked covers a menu that the member has opened meanwhile.
    if (!hint || !button.current || isDialogOpen()) return undefined;
    const { title, text, onShown } = hint;
    const shown = openHint(button.current, { title, text, side: 'below', align: 'right' });
    if (!shown) return undefined;
    passTapOn(button.current, shown);
    onShown?.();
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
