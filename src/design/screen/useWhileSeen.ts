import { useEffect, useState, useSyncExternalStore } from 'react';
import { appLifecycle, followAppLifecycle } from '#host/lifecycle.ts';
import { usePageVisible } from '#navigation/pageLife.ts';

interface Opened {
  readonly close: () => void;
}

/**
 * Keeps something open while it is wanted and the member sees the page. There is nothing while it opens,
 * and `null` if it can't be had. `open` must be the same function until something else is wanted.
 */
export function useWhileSeen<T extends Opened>(
  open: () => Promise<T>,
  isWanted = true,
): T | null | undefined {
  const isAppVisible = useSyncExternalStore(followAppLifecycle, appLifecycle) === 'resumed';
  const isOn = usePageVisible() && isAppVisible && isWanted;
  const [opened, setOpened] = useState<T | null>();
  useEffect(() => {
    if (!isOn) return;
    let isOver = false;
    const opening = open();
    opening.then(
      (one) => {
        if (!isOver) setOpened(one);
      },
      () => {
        if (!isOver) setOpened(null);
      },
    );
    return () => {
      isOver = true;
      setOpened(undefined);
      opening.then(({ close }) => close()).catch(() => {}); // even if it opens only later
    };
  }, [isOn, open]);
  return opened;
}
