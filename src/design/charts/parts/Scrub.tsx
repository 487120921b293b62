import type { CSSProperties, PointerEvent } from 'react';
import { useState } from 'react';
import { lightImpactHaptic } from '#host/haptics.ts';
import type { Plot } from './plot.ts';
import { bottomOf, clamp, nearestIndex, rightOf } from './plot.ts';
import { PointSlider } from './PointSlider.tsx';
import css from './Scrub.module.css';
import { indexOnTheWay } from './scrubbing.ts';
import { useSelection } from './useSelection.ts';

interface ScrubProps {
  /** The name of the chart. */
  readonly label: string;
  readonly plot: Plot;
  /** The points from left to right, at least one. The selected one gets a dot if it has a `y`. */
  readonly points: readonly { readonly x: number; readonly y?: number }[];
  /** Index of the point that is selected at first. Defaults to the last one. */
  readonly selectedIndex?: number | undefined;
  /** Height above the plot for the texts, in pixels. */
  readonly room: number;
  readonly textsOf: (index: number) => { readonly title: string; readonly value: string };
}

/**
 * A vertical line that follows the finger across the chart, and shows the value of the selected
 * point.
 */
export function Scrub({ label, plot, points, selectedIndex, room, textsOf }: ScrubProps) {
  const row = points.map(({ x }) => x);
  const [index = row.length - 1, select] = useSelection(selectedIndex, row.length);
  /** Undefined before the first touch. Has no `x` while no finger is on the chart. */
  const [touch, setTouch] = useState<{ readonly x?: number; readonly from?: number }>();

  const placeOf = ({ clientX, currentTarget }: PointerEvent) =>
    clamp(clientX - currentTarget.getBoundingClientRect().left, plot.left, rightOf(plot));
  const begin = (event: PointerEvent) => {
    event.currentTarget.setPointerCapture(event.pointerId);
    const x = placeOf(event);
    lightImpactHaptic();
    setTouch({ x, from: index });
    select(nearestIndex(row, x));
  };
  const move = (event: PointerEvent) => {
    const x = placeOf(event);
    if (touch?.x === undefined || touch.x === x) return;
    setTouch({ ...touch, x });
    select(indexOnTheWay(row, index, x, x < touch.x));
  };
  const end = () => {
    if (touch?.x === undefined) return;
    setTouch({});
    select(nearestIndex(row, touch.x));
    lightImpactHaptic();
  };

  const { title, value } = textsOf(index);
  const [figure, ...unit] = value.split(' ');
  const point = points[index]!;
  const place = {
    '--scrubbedTo': `${touch?.x ?? point.x}px`,
    '--from': `${plot.left - 2.5}px`,
    '--to': `${rightOf(plot) + 2.5}px`,
    '--top': `${plot.top}px`,
    '--foot': `${bottomOf(plot)}px`,
    '--room': `${room}px`,
  };
  const motion = touch ? touch.x === undefined && css.gliding : css.arriving;
  return (
    <>
      <PointSlider
        label={label}
        count={row.length}
        // The slider is slow to update, so it keeps its index until the finger is lifted. The
        // number of points may have decreased meanwhile.
        index={Math.min(touch?.from ?? index, row.length - 1)}
        text={(position) => `${textsOf(position).title}: ${textsOf(position).value}`}
        onChange={select}
      />
      <div
        role="presentation"
        className={css.touch}
        onPointerDown={begin}
        onPointerMove={move}
        onPointerUp={end}
        onPointerCancel={end}
      >
        <div aria-hidden className={motion || undefined} style={place as CSSProperties}>
          <div className={css.line} />
          <p className={css.title}>{title}</p>
          <p className={css.value}>
            {figure}
            {unit.length > 0 && <small> {unit.join(' ')}</small>}
          </p>
        </div>
        {point.y !== undefined && (
          <div className={css.dot} style={{ translate: `${point.x}px ${point.y}px` }} />
        )}
      </div>
    </>
  );
}
