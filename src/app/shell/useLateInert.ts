import { useEffect, useState } from 'react';

/**
 * Whether a page is `inert`: only some time after it has left the top, since the browser styles all of it anew
 * for that, and the member would wait for the page that comes. A key could lead back there, so the first one
 * ends that time.
 */
export function useLateInert(isTop: boolean, waitMs: number): boolean {
  const [isInert, setInert] = useState(!isTop);
  if (isTop && isInert) setInert(false);
  useEffect(() => {
    if (isTop || isInert) return;
    const end = () => setInert(true);
    const timer = setTimeout(end, waitMs);
    addEventListener('keydown', end, { capture: true });
    return () => {
      clearTimeout(timer);
      removeEventListener('keydown', end, { capture: true });
    };
  }, [isTop, isInert, waitMs]);
  return isInert;
}
