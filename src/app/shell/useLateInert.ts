import { useEffect, useState } from 'react';

/**
 * Returns true if a page should be `inert`. Covered pages become inert after a delay, because the
 * browser then recalculates all their styles, which would slow down the new page. Pressing a key
 * ends the delay, because it could move the focus into the covered page.
 */
export function useLateInert(isTop: boolean, waitMs: number): boolean {
  const [isInert, setInert] = useState(!isTop);
  if (isTop && isInert) setInert(false);
  useEffect(() => {
    if (isTop || isInert) return;
    const makeInert = () => setInert(true);
    const timer = setTimeout(makeInert, waitMs);
    addEventListener('keydown', makeInert, { capture: true });
    return () => {
      clearTimeout(timer);
      removeEventListener('keydown', makeInert, { capture: true });
    };
  }, [isTop, isInert, waitMs]);
  return isInert;
}
