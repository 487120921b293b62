import { useEffect, useEffectEvent } from 'react';
import { usePageOnTop } from '#navigation/pageContext.ts';

/**
 * Runs work that lasts, such as a search or a camera, while the page is on top:
 *
 *     useWhileOnTop((until) => void searchTrainer(until), isWanted);
 *
 * The signal aborts as soon as another page covers this one or the member leaves. The work begins
 * again when the member returns, and when the subject changes.
 */
export function useWhileOnTop(
  begin: (until: AbortSignal) => void,
  isWanted = true,
  subject?: unknown,
): void {
  const isOn = usePageOnTop() && isWanted;
  const run = useEffectEvent(begin);
  useEffect(() => {
    if (!isOn) return;
    const work = new AbortController();
    run(work.signal);
    return () => work.abort();
  }, [isOn, subject]);
}
