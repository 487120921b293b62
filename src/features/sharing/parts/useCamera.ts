import { useCallback, useState } from 'react';
import { useWhileVisible } from '#design/hooks/useWhileVisible.ts';
import { openCamera } from '#host/camera.ts';

/**
 * Opens a camera while `isWanted` is true. `swap` changes to the next camera, and is undefined if
 * there is none.
 */
export function useCamera(isWanted: boolean) {
  const [wish, setWish] = useState<string>();
  const camera = useWhileVisible(
    useCallback(() => openCamera(wish), [wish]),
    isWanted,
  );
  const otherId = camera?.otherId;
  return { camera, swap: otherId === undefined ? undefined : () => setWish(otherId) };
}
