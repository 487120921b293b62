import { useContext, useLayoutEffect, useRef } from 'react';
import { isSignedInToApp } from './afterSignIn.ts';
import { PageContext, useOnLeave } from './pageContext.ts';

interface BackHandler {
  levels: number;
  onBack: () => void;
  readonly place: string;
}

const handlers = new Set<BackHandler>();
const listeners = new Set<() => void>();
const notifyListeners = () => {
  for (const listener of listeners) listener();
};

export function subscribeToBackHandlers(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

const handlersAt = (place: string) => [...handlers].filter((handler) => handler.place === place);

/**
 * Returns the number of Backs that handlers in this place can handle before the member leaves it.
 */
export const levelsAt = (place: string): number =>
  handlersAt(place).reduce((sum, { levels }) => sum + levels, 0);

/** Returns the handler for the next Back in this place: the one that was added last. */
export const backHandlerAt = (place: string): BackHandler | undefined => handlersAt(place).at(-1);

/**
 * Handles Back before the page closes, for example to close a dialog or to return to the previous
 * step:
 *
 *     useBackHandler(close, isOpen);
 *     useBackHandler(() => setStep(step - 1), step); // step 2 handles two Backs
 *
 * `levels` is the number of Backs that can still be handled. If `onBack` changes nothing, the page
 * stays open. Inside a page, the handler is active while the page is on top. Handlers outside of
 * all pages come first.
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
    notifyListeners();
  }, [levels]);
  useLayoutEffect(() => {
    if (!isOpen) return;
    const current = handler.current;
    handlers.add(current);
    notifyListeners();
    return () => {
      handlers.delete(current);
      notifyListeners();
    };
  }, [isOpen]);
}

/**
 * Calls the function when other navigation than Back closes the page in the middle of something: a
 * notification, for example, can open the main page instead. Offer the member a way to continue:
 *
 *     useBackHandler(confirmEnd, isRecording);
 *     useInterruptionHandler(() => void offerReturn(question, reopen), isRecording);
 *
 * Set `isActive` to false before the page closes itself. A log-out or a server maintenance doesn't call
 * the function.
 */
export function useInterruptionHandler(onInterrupted: () => void, isActive: boolean): void {
  useOnLeave(() => {
    if (isActive && isSignedInToApp()) onInterrupted();
  });
}
