import { useEffect, useState, useSyncExternalStore } from 'react';
import type { Camera } from '#host/camera.ts';
import { openCamera } from '#host/camera.ts';
import { appLifecycle, followAppLifecycle } from '#host/lifecycle.ts';
import { usePageVisible } from '#navigation/pageLife.ts';

/**
 * Keeps a camera open while it is wanted and the member sees the page. There is none while it opens, and
 * `null` if it can't be had.
 */
export function useCamera(isWanted: boolean) {
  const isAppVisible = useSyncExternalStore(followAppLifecycle, appLifecycle) === 'resumed';
  const isOn = usePageVisible() && isAppVisible && isWanted;
  const [wish, setWish] = useState<string>();
  const [camera, setCamera] = useState<Camera | null>();
  useEffect(() => {
    if (!isOn) return;
    let isOver = false;
    const opening = openCamera(wish);
    opening.then(
      (opened) => {
        if (!isOver) setCamera(opened);
      },
      () => {
        if (!isOver) setCamera(null);
      },
    );
    return () => {
      isOver = true;
      setCamera(undefined);
      opening.then(({ close }) => close()).catch(() => {}); // even if it opens only later
    };
  }, [isOn, wish]);
  const otherId = camera?.otherId;
  return { camera, swap: otherId === undefined ? undefined : () => setWish(otherId) };
}
