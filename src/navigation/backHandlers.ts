import { useContext, useLayoutEffect, useRef } from 'react';
import { isInApp } from './onceInApp.ts';
import { PageContext, useOnLeave } from './pageLife.ts';

interface BackHandler {
  levels: number;
  onBack: () => void;
  readonly place: string;
}

const handlers = new Set<BackHandler>();
const listeners = new Set<() => void>();
const tell = () => {
  for (const listener of listeners) listener();
};

export function followBackHandlers(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

const handlersAt = (place: string) => [...handlers].filter((one) => one.place === place);

/** How many Backs the place answers itself. */
export const levelsAt = (place: string): number =>
  handlersAt(place).reduce((sum, { levels }) => sum + levels, 0);

/** What answers the next Back in this place: the latest that was opened. */
export const backHandlerAt = (place: string): BackHandler | undefined => handlersAt(place).at(-1);

/**
 * Lets a dialog, a sheet or an inner step answer Back before the page is left:
 *
 *     useBackHandler(close, isOpen);
 *     useBackHandler(() => setStep(step - 1), step); // step 2 answers two Backs
 *
 * `levels` is the number of Backs that can still be answered. Whoever stays open when asked refuses.
 * Inside a page it counts while that page is on top; outside all pages it comes first.
 */
export function useBackHandler(onBack: () => void, levels: number | boolean): void {
  const { place } = useContext(PageContext);
  const handler = useRef<BackHandler>({ levels: 0, onBack, place });
  const isOpen = Number(levels) > 0;
  useLayoutEffect(() => {
    handler.current.onBack = onBack;
  });
  useLayoutEffect(() => {
    handler.current.levels = Number(levels);
    tell();
  }, [levels]);
  useLayoutEffect(() => {
    if (!isOpen) return;
    const open = handler.current;
    handlers.add(open);
    tell();
    return () => {
      handlers.delete(open);
      tell();
    };
  }, [isOpen]);
}

/**
 * Calls the function when other navigation than Back closes the page in the middle of something: a
 * notification, for example, can open the home screen instead. Offer the member a way to continue:
 *
 *     useBackHandler(confirmEnd, isRecording);
 *     useInterruptionHandler(offerReturn, isRecording);
 *
 * Set `isActive` to false before the page closes itself. A log-out or a server maintenance doesn't call
 * the function.
 */
export function useInterruptionHandler(onInterrupted: () => void, isActive: boolean): void {
  useOnLeave(() => {
    if (isActive && isInApp()) onInterrupted();
  });
}
