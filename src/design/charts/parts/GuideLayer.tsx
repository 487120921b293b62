import css from './GuideLayer.module.css';
import { Layer } from './Layer.tsx';
import type { ChartLine, Guides } from './valueAxis.ts';

interface LinesProps {
  readonly lines?: readonly ChartLine[] | undefined;
  readonly className?: string | undefined;
}

const Lines = ({ lines = [], className }: LinesProps) => (
  <path
    className={className}
    d={lines.map(({ from, to }) => `M${from.join(' ')}L${to.join(' ')}`).join('')}
  />
);

/**
 * Axes, grid, dotted reference line, and their labels. Screen readers get the values from the label
 * of the chart.
 */
export const GuideLayer = ({ guides: { lines, grid, dotted, labels } }: { guides: Guides }) => (
  <Layer>
    <g>
      <Lines lines={grid} className={css.grid} />
      <Lines lines={lines} className={css.axis} />
      <Lines lines={dotted} className={css.dotted} />
      {labels.map(({ text, x, y, align }, index) => (
        <text key={index} x={x} y={y} textAnchor={align} className={css.label}>
          {text}
        </text>
      ))}
    </g>
  </Layer>
);
