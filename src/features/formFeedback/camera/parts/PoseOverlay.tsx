/*
 * Draws the pose that the phone reports as lines over the camera picture. Each new pose replaces
 * the segments in state, and the box keeps the picture's proportions so that the lines can match
 * it.
 */
import type { CSSProperties } from 'react';
import { useEffect, useState } from 'react';
import { PoseLines } from '#design/figures/PoseLines.tsx';
import { followPoses } from '#host/formCamera.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import type { PoseSegment } from '../poseSkeleton.ts';
import { skeletonOf } from '../poseSkeleton.ts';
import css from './PoseOverlay.module.css';

/**
 * Only the proportion is used: 720 by 1280 gives a ratio of 0.5625.
 */
interface PoseOverlayProps {
  /** Of the picture that it lies on. */
  readonly size: Pick<CameraPreviewInfo, 'width' | 'height'>;
}

/** For developers: how the phone believes that the member stands. */
export function PoseOverlay({ size: { width, height } }: PoseOverlayProps) {
  const [segments, setSegments] = useState<readonly PoseSegment[]>([]);
  // The value returned by followPoses serves as the effect's cleanup, so the poses are followed
  // from mounting to unmounting.
  useEffect(() => followPoses((pose) => setSegments(skeletonOf(pose))), []);
  return (
    <div className={css.picture} style={{ '--ratio': width / height } as CSSProperties}>
      <PoseLines segments={segments} />
    </div>
  );
}
