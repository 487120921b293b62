/*
 * Subscribes to the detected poses and draws each one as lines over the preview, replacing the
 * lines of the pose before.
 */
import type { CSSProperties } from 'react';
import { useEffect, useState } from 'react';
import { PoseLines } from '#design/figures/PoseLines.tsx';
import { subscribeToPoses } from '#host/formCamera.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import type { PoseSegment } from '../poseSkeleton.ts';
import { skeletonOf } from '../poseSkeleton.ts';
import css from './PoseOverlay.module.css';

interface PoseOverlayProps {
  /** Size of the image below the overlay. */
  readonly size: Pick<CameraPreviewInfo, 'width' | 'height'>;
}

/** Shows developers the pose that the phone has detected. */
export function PoseOverlay({ size: { width, height } }: PoseOverlayProps) {
  const [segments, setSegments] = useState<readonly PoseSegment[]>([]);
  // The effect returns what `subscribeToPoses` returns, so React ends the subscription on unmount.
  // The empty dependencies keep one subscription across renders.
  useEffect(() => subscribeToPoses((pose) => setSegments(skeletonOf(pose))), []);
  // The segments are fractions of the image, so the box needs its ratio: 720 by 1280 gives 0.5625.
  return (
    <div className={css.picture} style={{ '--ratio': width / height } as CSSProperties}>
      <PoseLines segments={segments} />
    </div>
  );
}
