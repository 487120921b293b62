import { useCallback, useState } from 'react';
import { useWhileVisible } from '#design/hooks/useWhileVisible.ts';
import { openCamera } from '#host/camera.ts';

/**
 * Opens a camera while `isEnabled` is true. `swap` changes to the next camera, and is undefined if
 * there is none.
 */
export function useCamera(isEnabled: boolean) {
  const [deviceId, setDeviceId] = useState<string>();
  const camera = useWhileVisible(
    useCallback(() => openCamera(deviceId), [deviceId]),
    isEnabled,
  );
  const otherId = camera?.otherId;
  return { camera, swap: otherId === undefined ? undefined : () => setDeviceId(otherId) };
}
