import { useCallback, useState } from 'react';
import { useWhileSeen } from '#design/screen/useWhileSeen.ts';
import { openCamera } from '#host/camera.ts';

/** A camera for as long as it is wanted, and the way to one that looks elsewhere. */
export function useCamera(isWanted: boolean) {
  const [wish, setWish] = useState<string>();
  const camera = useWhileSeen(
    useCallback(() => openCamera(wish), [wish]),
    isWanted,
  );
  const otherId = camera?.otherId;
  return { camera, swap: otherId === undefined ? undefined : () => setWish(otherId) };
}
