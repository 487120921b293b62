/*
 * Draws the top of a large circle of ticks and turns it under an unseen scroller. The measured
 * width determines the circle, whose spacing goes to `SnapScroller`, so that scrolling by one stop
 * turns it by one tick. Scroll positions come back through `turn`, which rotates the SVG directly
 * without rendering. A new index arrives by props and moves the green tick.
 */
import type { CSSProperties } from 'react';
import { memo, useMemo, useRef } from 'react';
import { useSize } from '../measure/useSize.ts';
import type { TickKind } from './dial.ts';
import { dialOf, tickKind, ticksAround } from './dial.ts';
import css from './DialBody.module.css';
import type { BodyProps } from './RulerBody.tsx';
import { SnapScroller } from './SnapScroller.tsx';

const lengths: Readonly<Record<TickKind, number>> = { major: 24, mid: 18, minor: 12 };

/** Returns the SVG path of a tick at an angle from the top. */
function tickPath(angle: number, radius: number, kind: TickKind): string {
  // Centers shorter ticks on the long ones: a minor tick runs from 6 to 18 pixels within the edge,
  // a major one from 0 to 24.
  const outer = radius - (24 - lengths[kind]) / 2;
  // Angles run clockwise from the top. The cosine is subtracted because y grows downward in an
  // SVG.
  const at = (distance: number) =>
    [radius + distance * Math.sin(angle), radius - distance * Math.cos(angle)]
      .map((part) => part.toFixed(2))
      .join(' ');
  return `M${at(outer)}L${at(outer - lengths[kind])}`;
}

interface TicksProps {
  readonly from: number;
  readonly to: number;
  readonly radius: number;
  readonly angle: number;
  readonly ticksPerSegment: number;
}

/**
 * All props are plain numbers, so `memo` skips the drawing while the range stays the same, as it
 * does between the two ends of the scale.
 */
const Ticks = memo(({ from, to, radius, angle, ticksPerSegment }: TicksProps) => {
  const paths = { major: '', mid: '', minor: '' };
  for (let tick = from; tick <= to; tick++) {
    const kind = tickKind(tick, ticksPerSegment);
    paths[kind] += tickPath(tick * angle, radius, kind);
  }
  return Object.entries(paths).map(([kind, path]) => (
    <path key={kind} d={path} stroke={`var(--${kind})`} />
  ));
});

/** A wheel of which only the top is visible. */
export function DialBody({ ticksPerSegment, ...stops }: BodyProps) {
  const body = useRef<HTMLDivElement>(null);
  const face = useRef<SVGSVGElement>(null);
  // Zero until the body is measured. Nothing is drawn until then.
  const width = useSize(body)?.width ?? 0;
  const dial = useMemo(() => dialOf(width, ticksPerSegment), [width, ticksPerSegment]);
  const { radius, count, spacing, height } = dial;
  const { index } = stops;
  const angle = (2 * Math.PI) / count;
  // Ticks beyond one turn need no drawing of their own in the middle of the scale: the circle
  // holds whole segments, so its pattern repeats.
  const [from, to] = ticksAround(index, count, stops.count - 1);
  const turn = (position: number) => {
    // Turns backward, to bring the tick at `position` to the top. Positions between two stops are
    // fractions.
    face.current!.style.rotate = `${-position * angle}rad`;
  };
  return (
    <div ref={body} className={css.body}>
      {width > 0 && (
        <div className={css.window} style={{ height }}>
          <svg
            ref={face}
            aria-hidden
            width={2 * radius}
            height={2 * radius}
            className={css.face}
            style={{ '--left': `${width / 2 - radius}px` } as CSSProperties}
          >
            <Ticks {...{ from, to, radius, angle, ticksPerSegment }} />
            <path
              d={tickPath(index * angle, radius, tickKind(index, ticksPerSegment))}
              stroke="var(--accentGreen)"
            />
          </svg>
          <SnapScroller {...stops} spacing={spacing} onScroll={turn} />
        </div>
      )}
    </div>
  );
}
