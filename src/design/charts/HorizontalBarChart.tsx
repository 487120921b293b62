import type { CSSProperties } from 'react';
import css from './HorizontalBarChart.module.css';
import { tickValues } from './parts/valueAxis.ts';

const TICKS = 5;

interface HorizontalBarChartProps<T> {
  readonly items: readonly T[];
  readonly labelText: (item: T) => string;
  readonly value: (item: T) => number;
  readonly valueText: (value: number) => string;
  /** The value at the end of the axis. */
  readonly end: number;
}

/** A list with a bar for each item. Only screen readers get the exact values. */
export const HorizontalBarChart = <T,>({
  items,
  labelText,
  value,
  valueText,
  end,
}: HorizontalBarChartProps<T>) => (
  <ul className={css.chart}>
    {items.map((item) => (
      <li key={labelText(item)} className={css.row}>
        <span className={css.label}>{labelText(item)}</span>
        <span className="onlyHeard">{valueText(value(item))}</span>
        <span
          className={css.bar}
          style={{ '--length': end > 0 ? Math.min(value(item) / end, 1) : 0 } as CSSProperties}
        />
      </li>
    ))}
    {end > 0 && (
      <li aria-hidden className={css.axis}>
        {tickValues([end, 0], TICKS).map((tick, index) => (
          <span key={index}>{valueText(tick)}</span>
        ))}
      </li>
    )}
  </ul>
);
