import type { RefObject } from 'react';
import { CameraNotReadyPlaceholder } from '#design/camera/CameraNotReadyPlaceholder.tsx';
import { CameraPicture } from '#design/camera/CameraPicture.tsx';
import type { Camera } from '#host/camera.ts';
import css from './CameraView.module.css';

interface CameraViewProps {
  readonly ref: RefObject<HTMLVideoElement | null>;
  readonly camera: Camera | null | undefined;
}

/** Shows the camera image, which is mirrored unless it comes from the back camera. */
export const CameraView = ({ ref, camera }: CameraViewProps) =>
  camera === null ? (
    <CameraNotReadyPlaceholder />
  ) : (
    <CameraPicture
      ref={ref}
      stream={camera?.stream}
      className={`${css.video} ${camera?.facing === 'back' ? '' : css.mirrored}`}
    />
  );

/** Takes a photo from the current camera image, mirrored as in `CameraView`. */
export async function takePhoto(video: HTMLVideoElement, camera: Camera): Promise<Blob> {
  const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
  const context = canvas.getContext('2d')!;
  if (camera.facing !== 'back') {
    context.translate(canvas.width, 0);
    context.scale(-1, 1);
  }
  context.drawImage(video, 0, 0);
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.95 });
}
