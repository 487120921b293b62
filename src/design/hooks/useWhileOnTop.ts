import { useEffect, useEffectEvent } from 'react';
import { usePageOnTop } from '#navigation/pageContext.ts';

type Start = (signal: AbortSignal) => void;

/**
 * Runs work that lasts, such as a search or a camera, while the page is on top:
 *
 *     useWhileOnTop((signal) => void searchTrainer(signal), isEnabled);
 *
 * The signal aborts as soon as another page covers this one or the member leaves. The work begins
 * again when the member returns, and when the subject changes.
 */
export const useWhileOnTop = (start: Start, isEnabled = true, subject?: unknown): void =>
  useWhile(usePageOnTop() && isEnabled, start, subject);

/** Runs work that lasts while `isActive` is true. It begins again when the subject changes. */
export function useWhile(isActive: boolean, start: Start, subject: unknown): void {
  const run = useEffectEvent(start);
  useEffect(() => {
    if (!isActive) return;
    const controller = new AbortController();
    run(controller.signal);
    return () => controller.abort();
  }, [isActive, subject]);
}
