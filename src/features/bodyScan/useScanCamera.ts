import { useState } from 'react';
import { useWhileOnTop } from '#design/hooks/useWhileOnTop.ts';
import type { PoseStatus } from '#features/formCamera/poseStatus.ts';
import { startCameraSession } from '#features/formCamera/startCameraSession.ts';
import { formCamera, subscribeToPreviewInfo } from '#host/formCamera.ts';
import { makeAudible } from '#host/speech.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import type { ScanPhotos } from './takeScanPhotos.ts';
import { takeScanPhotos } from './takeScanPhotos.ts';

interface ScanCamera {
  /** Undefined until the member has responded to the request for permission. */
  readonly isAllowed?: boolean;
  readonly texture?: number | undefined;
  readonly info?: CameraPreviewInfo;
  readonly status?: PoseStatus;
}

const SIZE = { imageWidth: 720, imageHeight: 1280 };

/**
 * Runs the scan while `isEnabled` is true, until both photos are taken. If another page covers this
 * one, the scan starts again when the member returns.
 */
export function useScanCamera(
  isEnabled: boolean,
  onTaken: (photos: ScanPhotos) => void,
): ScanCamera {
  const [camera, setCamera] = useState<ScanCamera>({});
  const watch = async (signal: AbortSignal) => {
    const change = (fields: ScanCamera) => {
      if (!signal.aborted) setCamera((before) => ({ ...before, ...fields }));
    };
    setCamera({});
    const isAllowed = await startCameraSession(SIZE, signal);
    change({ isAllowed });
    if (!isAllowed) return;
    signal.addEventListener(
      'abort',
      subscribeToPreviewInfo((info) => change({ info })),
    );
    const taking = takeScanPhotos((status) => change({ status }), signal);
    change({ texture: await formCamera.startInternalPreview() });
    await makeAudible().catch(() => {}); // without sound, the hints are still visible
    const photos = await taking;
    if (!signal.aborted) onTaken(photos);
  };
  useWhileOnTop((signal) => void watch(signal), isEnabled);
  return camera;
}
