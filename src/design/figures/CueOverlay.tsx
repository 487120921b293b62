import type { Point } from '#models/size.ts';
import type { ChevronDirection } from './cueChevrons.ts';
import { cueChevrons, cueOpacity } from './cueChevrons.ts';
import css from './CueOverlay.module.css';

const INNER =
  'M2.896 1.31C1.791 1.041 1.031 2.394 1.835 3.198L7.205 8.568C7.644 9.007 8.356 9.007 8.796 8.568L14.165 3.198C14.969 2.394 14.209 1.041 13.104 1.31L10.124 2.033C8.728 2.372 7.272 2.372 5.876 2.033Z';
const OUTER =
  'M3.014.824C1.418.436.32 2.39 1.482 3.552L6.851 8.921C7.486 9.556 8.514 9.556 9.149 8.921L14.519 3.552C15.68 2.39 14.582.436 12.986.824L10.006 1.547C8.688 1.868 7.312 1.868 5.994 1.547Z';

const turns: Readonly<Record<ChevronDirection, number>> = { down: 0, left: 90, right: -90 };

interface ChevronsProps {
  readonly anchor: Point;
  readonly direction: ChevronDirection;
  readonly t: number;
}

const Chevrons = ({ anchor, direction, t }: ChevronsProps) =>
  cueChevrons(anchor, direction, t).map(({ x, y, opacity }, index) => (
    <g
      key={index}
      transform={`translate(${x} ${y}) rotate(${turns[direction]})`}
      fill="#ffffff"
      fillOpacity={opacity}
    >
      <path d={INNER} />
      <path d={OUTER} />
    </g>
  ));

interface CueOverlayProps {
  /**
   * Positions of the left and the right body part, in pixels. Undefined for a side that the cue
   * isn't about.
   */
  readonly points: readonly [Point | undefined, Point | undefined];
  /** The direction in which the member should move: knees sideways, shoulders down. */
  readonly direction: 'sideways' | 'down';
  /** Progress of the animation from 0 to 1, which takes the second around the cue. */
  readonly t: number;
  readonly isCorrection: boolean;
}

/** Rings on a video that mark the body parts that a coaching cue is about. Fills its parent. */
export const CueOverlay = ({ points, direction, t, isCorrection }: CueOverlayProps) => (
  <svg aria-hidden className={css.overlay}>
    {points.map(
      (point, index) =>
        point && (
          <g key={index}>
            <circle
              cx={point.x}
              cy={point.y}
              r={direction === 'down' ? 24 : 16}
              className={isCorrection ? css.correction : css.ring}
              opacity={isCorrection ? 1 : cueOpacity(t)}
            />
            {isCorrection && (
              <Chevrons
                anchor={point}
                direction={direction === 'down' ? 'down' : index === 0 ? 'left' : 'right'}
                t={t}
              />
            )}
          </g>
        ),
    )}
  </svg>
);

interface CueLinesProps {
  readonly lines: readonly {
    readonly start: Point;
    readonly end: Point;
    /** True for the member's position, which is red. False for the correct position. */
    readonly isFault?: boolean | undefined;
  }[];
}

/** Straight lines on a video, such as along the spine. Fills its parent. */
export const CueLines = ({ lines }: CueLinesProps) => (
  <svg aria-hidden className={css.overlay}>
    {lines.map(({ start, end, isFault }, index) => (
      <line
        key={index}
        x1={start.x}
        y1={start.y}
        x2={end.x}
        y2={end.y}
        className={isFault ? css.fault : css.guide}
      />
    ))}
  </svg>
);
