/*
 * Draws the frame around weekly columns and shows a bubble for one chosen week. The index `held`
 * drives it all: pressing or dragging on the touch layer sets it through `follow`, the slider sets
 * it directly, and `release` clears it on pointer up, cancel or blur. From it come the marker
 * line, the bubble and the argument for `children`, so the caller can highlight the same week.
 */
import type { PointerEvent, ReactNode } from 'react';
import { useState } from 'react';
import { Beside } from './Beside.tsx';
import { Layer } from './Layer.tsx';
import type { Plot } from './plot.ts';
import { bottomOf, clamp, rightOf } from './plot.ts';
import { PointSlider } from './PointSlider.tsx';
import type { ChartLabel } from './valueAxis.ts';
import css from './WeekFrame.module.css';

interface WeekTexts {
  readonly title: string;
  readonly value: string;
  readonly unit: string;
}

interface WeekFrameProps {
  readonly label: string;
  readonly plot: Plot;
  readonly ticks: readonly ChartLabel[];
  /** The labels below the plot. */
  readonly labels: readonly ChartLabel[];
  /** Position of each week, and the lower end of the line that marks it, in pixels. */
  readonly weeks: readonly { readonly x: number; readonly y: number }[];
  /**
   * The slider joins the property values of the returned object with spaces, so their order in
   * that object is the order of its text.
   */
  readonly textsOf: (week: number) => WeekTexts;
  /** Renders the weeks. `held` is the index of the week under the finger. */
  readonly children: (held: number | undefined) => ReactNode;
}

/** Axes and labels for weekly scores. Shows the texts of a week while the finger is on it. */
export function WeekFrame({
  label,
  plot,
  ticks,
  labels,
  weeks,
  textsOf,
  children,
}: WeekFrameProps) {
  const [held, hold] = useState<number>();
  // Stays undefined if the weeks have shrunk below `held`, which hides the line and the bubble and
  // keeps `textsOf` from getting a stale index.
  const week = held === undefined ? undefined : weeks[held];
  const follow = ({ clientX, currentTarget, buttons }: PointerEvent) => {
    // A mouse also sends moves while no button is down, and hovering must not select a week.
    if (buttons === 0) return;
    const x = clientX - currentTarget.getBoundingClientRect().left - plot.left;
    // Every week gets an equal slice: with 10 weeks on 200 px, an `x` of 45 gives 2. The right
    // edge would give 10, so the clamp keeps it at 9.
    hold(clamp(Math.floor((x * weeks.length) / plot.width), 0, weeks.length - 1));
  };
  const release = () => hold(undefined);
  const texts = week && textsOf(held!);
  return (
    <>
      <Layer>
        <g className={css.texts}>
          {[...ticks, ...labels].map(({ text, x, y, align }) => (
            <text key={`${x} ${y}`} x={x} y={y} textAnchor={align}>
              {text}
            </text>
          ))}
        </g>
        {ticks.slice(0, -1).map(({ y }) => (
          <path key={y} d={`M${plot.left} ${y}h${plot.width}`} className={css.grid} />
        ))}
        {week && <path d={`M${week.x} ${plot.top}V${week.y}`} className={css.grid} />}
      </Layer>
      {children(held)}
      <Layer>
        <path d={`M${plot.left} ${bottomOf(plot)}h${plot.width}`} className={css.foot} />
      </Layer>
      {weeks.length > 0 && (
        <div
          role="presentation"
          className={css.touch}
          onPointerDown={(event) => {
            // With the capture, moves and the release still arrive here after the finger has left
            // the element. Otherwise the bubble could stay open.
            event.currentTarget.setPointerCapture(event.pointerId);
            follow(event);
          }}
          onPointerMove={follow}
          onPointerUp={release}
          onPointerCancel={release}
          onBlur={release}
        >
          <PointSlider
            label={label}
            count={weeks.length}
            index={held ?? weeks.length - 1}
            text={(index) => Object.values(textsOf(index)).join(' ')}
            onChange={hold}
          />
        </div>
      )}
      {texts && (
        <Beside x={week.x} y={37} within={[plot.left, rightOf(plot)]} className={css.bubble}>
          <p className={css.title}>{texts.title}</p>
          <p className={css.value}>
            {texts.value}
            {texts.unit && <small>{texts.unit}</small>}
          </p>
        </Beside>
      )}
    </>
  );
}
