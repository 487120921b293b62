import { useEffect, useState } from 'react';
import { followPoses } from '#host/formCamera.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import type { PoseSegment } from '../poseSkeleton.ts';
import { skeletonOf } from '../poseSkeleton.ts';
import css from './PoseOverlay.module.css';

interface PoseOverlayProps {
  /** Of the picture that it lies on. */
  readonly size: Pick<CameraPreviewInfo, 'width' | 'height'>;
}

/** For developers: how the phone believes that the member stands. */
export function PoseOverlay({ size: { width, height } }: PoseOverlayProps) {
  const [segments, setSegments] = useState<readonly PoseSegment[]>([]);
  useEffect(() => followPoses((pose) => setSegments(skeletonOf(pose))), []);
  return (
    <svg
      viewBox={`0 0 ${width} ${height}`}
      preserveAspectRatio="xMidYMid slice"
      className={css.skeleton}
      aria-hidden
    >
      {segments.map(([[x1, y1], [x2, y2]], at) => (
        <line key={at} x1={x1 * width} y1={y1 * height} x2={x2 * width} y2={y2 * height} />
      ))}
    </svg>
  );
}
