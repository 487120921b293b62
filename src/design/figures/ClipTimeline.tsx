/*
 * Draws two kinds of SVG strips that slide sideways as a video plays: a ruler of seconds and a row
 * of reps. Both exported components split their props: `played` goes to `Strip`, which only shifts
 * the drawing, and the rest goes to a memoized component that draws it. So a new position doesn't
 * draw all the ticks again, provided that callers pass the same arrays and sets between renders. A
 * changed array or set must be a new object, or the drawing stays as it was.
 */
import type { ReactNode } from 'react';
import { memo } from 'react';
import type { SetRepOnTimeline } from '#models/activity/formFeedback.ts';
import css from './ClipTimeline.module.css';
import { isSecondMarked, shownReps } from './clipTimeline.ts';

/**
 * Width of one second in pixels. A clip of 10 seconds is 200 wide.
 */
const SECOND = 20;
/**
 * Width of one rep in pixels, including the space at its right end where the separator is drawn.
 */
const REP = 102;
const TICKS_IN_REP = Array.from({ length: 15 }, (_, index) => index);

interface StripProps {
  /** The played part of the clip, from 0 to 1. This position is in the center. */
  readonly played: number;
  /**
   * Full width of the drawing in pixels. The shift is a share of it: at a width of 200, a `played`
   * of 0.25 moves the strip 50 to the left.
   */
  readonly width: number;
  readonly children: ReactNode;
}

const Strip = ({ played, width, children }: StripProps) => (
  <div aria-hidden className={css.timeline}>
    <svg width={width} height={48} style={{ translate: `${-played * width}px` }}>
      {children}
    </svg>
  </div>
);

/** The background of all cells. A single cell is only rounded at its left end. */
const Bar = ({ width, isSingle }: { readonly width: number; readonly isSingle: boolean }) =>
  isSingle ? (
    <path className={css.bar} d={`M${width} 0H3A3 3 0 0 0 0 3V29A3 3 0 0 0 3 32H${width}`} />
  ) : (
    <rect className={css.bar} width={width} height={32} rx={3} />
  );

interface TickProps {
  readonly x: number;
  readonly height: number;
  readonly opacity: number;
}

/**
 * Centers a line on `x` and on the middle of the bar, which is 32 high: a height of 20 reaches
 * from 6 to 26.
 */
const Tick = ({ x, height, opacity }: TickProps) => (
  <rect x={x - 0.5} y={16 - height / 2} width={1} height={height} fillOpacity={opacity} />
);

interface SecondsProps {
  readonly seconds: number;
  /** Times in milliseconds from the start of the clip. */
  readonly repTimes: readonly number[];
}

const Seconds = memo(function Seconds({ seconds, repTimes }: SecondsProps) {
  return (
    <>
      <Bar width={seconds * SECOND} isSingle={seconds === 1} />
      {Array.from({ length: seconds }, (_, second) => {
        // Second 0 gets its label but no tick or red area, since these are centered on `x` and
        // would stick out of the left end of the bar. The red area reaches 10 to each side, so
        // neighboring marked seconds join: 50 to 70 for second 3, then 70 to 90 for second 4.
        const x = second * SECOND;
        const isMajor = second % 5 === 0;
        const isMarked = isSecondMarked(second, repTimes, seconds);
        return (
          <g key={second} className={isMarked ? css.marked : ''}>
            {second > 0 && isMarked && (
              <rect x={x - 10} y={3} width={20} height={26} fillOpacity={0.2} />
            )}
            {second > 0 && (
              <Tick
                x={x}
                height={isMajor ? 24 : 20}
                opacity={isMajor ? (isMarked ? 0.6 : 0.4) : isMarked ? 0.25 : 0.2}
              />
            )}
            {isMajor && (
              <text x={x} y={42} className={css.label}>
                {second}
              </text>
            )}
          </g>
        );
      })}
    </>
  );
});

interface SecondsTimelineProps extends SecondsProps, Pick<StripProps, 'played'> {}

/**
 * A ruler that moves along while a video plays, for dark backgrounds. The seconds after each of the
 * `repTimes` are red.
 */
export const SecondsTimeline = ({ played, ...clip }: SecondsTimelineProps) => (
  <Strip played={played} width={clip.seconds * SECOND}>
    <Seconds {...clip} />
  </Strip>
);

interface RepsProps {
  readonly reps: readonly SetRepOnTimeline[];
  /** Index of the first rep that is shown. */
  readonly firstIndex?: number | undefined;
  readonly currentIndex?: number | undefined;
  /**
   * Counted like `firstIndex`, not by position in the strip: if the first index is 4, a 5 marks
   * the second cell.
   */
  readonly markedIndices: ReadonlySet<number>;
}

interface RepCellProps {
  readonly x: number;
  readonly isMarked: boolean;
}

/**
 * Ticks are 6 apart, and the one at index 7 is the taller middle of the 15. In a plain cell they
 * run from 8 to 92.
 */
const RepCell = ({ x, isMarked }: RepCellProps) => (
  <g className={isMarked ? css.marked : ''}>
    {isMarked && (
      <>
        <rect x={x + 4} y={3} width={96} height={26} rx={3} fillOpacity={0.2} />
        <rect x={x + 6} y={5} width={92} height={22} rx={2} fillOpacity={0.05} />
      </>
    )}
    {TICKS_IN_REP.map((at) => (
      <Tick
        key={at}
        x={x + (isMarked ? 9 : 8) + 6 * at}
        height={at === 7 ? 20 : 12}
        opacity={at === 7 ? (isMarked ? 0.6 : 0.2) : isMarked ? 0.25 : 0.1}
      />
    ))}
  </g>
);

const Reps = memo(function Reps({ reps, firstIndex = 0, currentIndex, markedIndices }: RepsProps) {
  // `RepTimeline` takes the width of the strip from the same count. If the two differed, `played`
  // would no longer match the cells.
  const { length } = shownReps(reps);
  return (
    <>
      <Bar width={length * REP} isSingle={length === 1} />
      {Array.from({ length }, (_, position) => {
        const x = position * REP;
        const index = firstIndex + position;
        const isLast = position === length - 1;
        // The separator is left out beside a marked rep, on either side. The last cell has none,
        // as nothing follows it.
        const isPlain = !markedIndices.has(index) && !markedIndices.has(index + 1);
        return (
          <g key={index}>
            <RepCell x={x} isMarked={markedIndices.has(index)} />
            {isPlain && !isLast && (
              <rect x={x + 100.5} y={4} width={1} height={24} fillOpacity={0.4} />
            )}
            <text x={x - 1} y={42} className={css.label}>
              {index}
            </text>
            {!isLast && <circle cx={x + REP / 2 - 1} cy={43} r={1.5} fillOpacity={0.4} />}
          </g>
        );
      })}
      {currentIndex !== undefined &&
        currentIndex >= firstIndex &&
        currentIndex < firstIndex + length && (
          <rect
            x={(currentIndex - firstIndex) * REP}
            width={REP}
            height={32}
            rx={3}
            className={css.current}
          />
        )}
    </>
  );
});

interface RepTimelineProps extends RepsProps, Pick<StripProps, 'played'> {}

/** A row of reps that moves along while a video plays. `playedReps` calculates its position. */
export const RepTimeline = ({ played, ...clip }: RepTimelineProps) => (
  <Strip played={played} width={shownReps(clip.reps).length * REP}>
    <Reps {...clip} />
  </Strip>
);
