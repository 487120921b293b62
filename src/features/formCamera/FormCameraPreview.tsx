import { useCallback } from 'react';
import { CameraPicture } from '#design/camera/CameraPicture.tsx';
import { useWhileVisible } from '#design/hooks/useWhileVisible.ts';
import { openPreview } from '#host/formCamera.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import css from './FormCameraPreview.module.css';

interface FormCameraPreviewProps {
  /** The result of `formCamera.startInternalPreview()`. */
  readonly texture: number;
  /**
   * Rotation and mirroring of the phone's image. Without it, the image is upright and mirrored, as
   * in a browser.
   */
  readonly info: Pick<CameraPreviewInfo, 'rotation' | 'isFlipped'> | undefined;
}

/** Shows the image of the form camera. Fills its parent. */
export function FormCameraPreview({ texture, info }: FormCameraPreviewProps) {
  const preview = useWhileVisible(useCallback(() => openPreview(texture), [texture]));
  const { rotation = 0, isFlipped = true } = info ?? {};
  const turns = Math.round(rotation / 90);
  return (
    <div className={css.room}>
      <CameraPicture
        stream={preview?.stream}
        className={`${css.video} ${turns % 2 === 0 ? '' : css.sideways}`}
        style={{ transform: `scaleX(${isFlipped ? -1 : 1}) rotate(${turns * 90}deg)` }}
      />
    </div>
  );
}
