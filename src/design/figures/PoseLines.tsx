import type { Point } from '#models/size.ts';
import css from './PoseLines.module.css';

interface PoseLinesProps {
  /** Pairs of points, as fractions of the image's width and height. */
  readonly segments: readonly (readonly [Point, Point])[];
}

/** The skeleton of a detected pose, over the image. Fills its parent. */
export const PoseLines = ({ segments }: PoseLinesProps) => (
  <svg aria-hidden viewBox="0 0 1 1" preserveAspectRatio="none" className={css.lines}>
    <path d={segments.map(([a, b]) => `M${a.x} ${a.y}L${b.x} ${b.y}`).join('')} />
  </svg>
);
