/*
 * Draws two polygons over spokes that fade out from the center, with a dot and a label on each
 * spoke. `radar` computes the geometry from the props and the available size, and `Shape` draws
 * each polygon with its own gradient. The secondary shape comes before the primary one because SVG
 * paints in document order, so the primary shape stays on top.
 */
import { useId } from 'react';
import { formatWholeNumber } from '#l10n/format.ts';
import type { Point } from '#models/size.ts';
import { Chart } from './parts/Chart.tsx';
import { Layer } from './parts/Layer.tsx';
import type { Plot } from './parts/plot.ts';
import type { Radar } from './radar.ts';
import { radar } from './radar.ts';
import css from './RadarChart.module.css';

interface RadarChartProps<T> extends Radar<T> {
  /** Name of the values for screen readers, such as "Strength". */
  readonly label: string;
  /** Maximum width and height in pixels. The chart is smaller on a narrow page. */
  readonly maxSize: number;
}

interface ShapeProps {
  readonly corners: readonly Point[];
  readonly plot: Plot;
  readonly className: string | undefined;
}

/** A polygon whose background fades out towards the lower right. */
function Shape({ corners, plot: { left, top, width }, className }: ShapeProps) {
  // The gradient needs an id that is unique in the page, because `url(#…)` looks it up in the
  // whole document and two shapes are drawn per chart. Its coordinates belong to the plot, not to
  // the polygon, so both shapes fade alike. With `left` and `top` at 0 and a width of 200, it runs
  // from (100, 100) to (300, 300).
  const ground = useId();
  return (
    <g className={className}>
      <linearGradient
        id={ground}
        gradientUnits="userSpaceOnUse"
        x1={left + width / 2}
        y1={top + width / 2}
        x2={left + 1.5 * width}
        y2={top + 1.5 * width}
      >
        <stop className={css.ground} />
        <stop offset={1} className={css.nothing} />
      </linearGradient>
      <polygon points={corners.map(({ x, y }) => `${x},${y}`).join(' ')} fill={`url(#${ground})`} />
    </g>
  );
}

/** Compares two shapes on the same five spokes. The primary shape is green. */
export function RadarChart<T>(chart: RadarChartProps<T>) {
  // Shared by all spokes. It must use `userSpaceOnUse`: an exactly vertical or horizontal line has
  // a bounding box without area, and a gradient relative to that box wouldn't be painted.
  const fading = useId();
  // Only the primary shape is put into words, as in "Strength: Chest 50, Back 40".
  const values = chart.primary.map(
    (item) => `${chart.labelText(item)} ${formatWholeNumber(chart.value(item))}`,
  );
  return (
    <Chart
      label={`${chart.label}: ${values.join(', ')}`}
      height={chart.maxSize}
      layout={(size, measureText) => radar(chart, size, measureText)}
    >
      {({ plot, center, reach, spokes, primary, secondary }) => (
        <Layer>
          <radialGradient
            id={fading}
            gradientUnits="userSpaceOnUse"
            cx={center.x}
            cy={center.y}
            r={reach}
          >
            <stop className={css.spoke} />
            <stop offset={1} className={css.nothing} />
          </radialGradient>
          {spokes.map(({ end, dot, label }) => (
            <g key={label.text}>
              <path d={`M${center.x} ${center.y}L${end.x} ${end.y}`} stroke={`url(#${fading})`} />
              <circle cx={dot.x} cy={dot.y} r={2} className={css.dot} />
              <text x={label.x} y={label.y} textAnchor={label.align} className={css.label}>
                {label.text}
              </text>
            </g>
          ))}
          <Shape corners={secondary} plot={plot} className={css.secondary} />
          <Shape corners={primary} plot={plot} className={css.primary} />
        </Layer>
      )}
    </Chart>
  );
}
