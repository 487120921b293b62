/*
 * Runs the camera for a body scan and reports its state to the page. One effect starts the
 * session, follows preview and pose, and waits for the photos; each piece of news is merged into a
 * single state object. One `AbortController` ends it all, on success as well as on leaving.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import type { PoseStatus } from '#features/formFeedback/camera/poseStatus.ts';
import { startCameraSession } from '#features/formFeedback/camera/startCameraSession.ts';
import { followPreviewInfo, formCamera } from '#host/formCamera.ts';
import { makeAudible } from '#host/speech.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import type { ScanPhotos } from './takeScanPhotos.ts';
import { takeScanPhotos } from './takeScanPhotos.ts';

interface ScanCamera {
  /** Unknown until the member has answered. */
  readonly isAllowed?: boolean;
  readonly texture?: number | undefined;
  readonly info?: CameraPreviewInfo;
  readonly status?: PoseStatus;
}

const SIZE = { imageWidth: 720, imageHeight: 1280 };

/** Watches the member until both photos are there, or they leave. */
export function useScanCamera(onTaken: (photos: ScanPhotos) => void): ScanCamera {
  const [camera, setCamera] = useState<ScanCamera>({});
  // Calls the latest `onTaken` although the effect runs once; as a dependency, a new callback
  // would restart the camera.
  const finish = useEffectEvent(onTaken);
  useEffect(() => {
    const session = new AbortController();
    const { signal } = session;
    const change = (fields: ScanCamera) => {
      // Late news from an ended session is dropped.
      if (!signal.aborted) setCamera((before) => ({ ...before, ...fields }));
    };
    const watch = async () => {
      const isAllowed = await startCameraSession(SIZE, signal);
      change({ isAllowed });
      if (!isAllowed) return;
      signal.addEventListener(
        'abort',
        followPreviewInfo((info) => change({ info })),
      );
      // Started before the preview, but awaited only after it, so the status can already arrive
      // meanwhile.
      const taking = takeScanPhotos((status) => change({ status }), signal);
      change({ texture: await formCamera.startInternalPreview() });
      await makeAudible().catch(() => {}); // the hints are to be read, too
      const photos = await taking;
      // Ends the session first, so the camera is released before `onTaken` moves on.
      session.abort();
      finish(photos);
    };
    void watch();
    return () => session.abort();
  }, []);
  return camera;
}
