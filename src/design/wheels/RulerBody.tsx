/*
 * Draws a straight scale within a `SnapScroller`, with a mark on the chosen tick.
 */
import type { CSSProperties } from 'react';
import { tickKind } from './dial.ts';
import css from './RulerBody.module.css';
import { SnapScroller } from './SnapScroller.tsx';

export interface BodyProps {
  /** Number of values. */
  readonly count: number;
  readonly index: number;
  readonly onChange: (index: number) => void;
  readonly ticksPerSegment: number;
  /** Start of the scale, in ticks from zero. */
  readonly firstTick: number;
}

/**
 * The mark's offset must use the same 10 pixels as the spacing. `firstTick` aligns long ticks with
 * round values: for durations from 15 in steps of 5 it is 3, so index 9, a minute, is tick 12 and
 * major.
 */
export const RulerBody = ({ ticksPerSegment, firstTick, ...stops }: BodyProps) => (
  <div className={css.body}>
    <SnapScroller {...stops} spacing={10}>
      <div
        className={css.ticks}
        style={{ '--segment': ticksPerSegment, '--first': firstTick } as CSSProperties}
      />
      <i
        className={`${css.chosen} ${css[tickKind(stops.index + firstTick, ticksPerSegment)]}`}
        style={{ translate: `${stops.index * 10}px` }}
      />
    </SnapScroller>
  </div>
);
