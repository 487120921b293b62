import type { RefObject } from 'react';
import { useEffect } from 'react';
import { EmptyState } from '#design/text/EmptyState.tsx';
import type { Camera } from '#host/camera.ts';
import { commonTexts } from '#l10n/common.ts';
import css from './CameraView.module.css';

interface CameraViewProps {
  readonly ref: RefObject<HTMLVideoElement | null>;
  readonly camera: Camera | null | undefined;
}

/** What the camera sees. The member sees themselves as in a mirror. */
export function CameraView({ ref, camera }: CameraViewProps) {
  const stream = camera?.stream;
  useEffect(() => {
    if (ref.current) ref.current.srcObject = stream ?? null;
  }, [ref, stream]);
  if (camera === null)
    return (
      <EmptyState
        title={commonTexts.cameraIsNotReadyTitle}
        subtitle={commonTexts.cameraIsNotReadyDescription}
      />
    );
  return (
    <video
      ref={ref}
      autoPlay
      muted
      playsInline
      className={`${css.video} ${camera?.facing === 'back' ? '' : css.mirrored}`}
    />
  );
}

/** Takes what the camera shows right now, as the member sees it. */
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
