import { useEffect, useState, useSyncExternalStore } from 'react';
import { followNetworkConnection, hasNetworkConnection } from '#host/connectivity.ts';
import type { Size } from '#models/size.ts';
import { knownPicture, releasePicture, takePicture } from './pictures.ts';

/**
 * Loads a picture of the cloud and gives the address at which the page can show it. One that can't be
 * had is asked for again when the connection is back.
 */
export function usePicture(assetId: string | undefined, { width, height }: Size) {
  const isOnline = useSyncExternalStore(followNetworkConnection, hasNetworkConnection);
  const [, showLoaded] = useState<string>();
  useEffect(() => {
    if (assetId === undefined) return;
    const picture = takePicture(assetId, { width, height });
    picture.loading.then(showLoaded, () => {});
    return () => releasePicture(picture);
  }, [assetId, width, height, isOnline]);
  return assetId === undefined ? undefined : knownPicture(assetId, { width, height });
}
