import type { CSSProperties } from 'react';
import css from './HorizontalBarChart.module.css';

interface HorizontalBarChartProps<T> {
  readonly items: readonly T[];
  readonly labelText: (item: T) => string;
  readonly value: (item: T) => number;
  readonly valueText: (value: number) => string;
  /** The value of a bar as long as the chart is wide. */
  readonly end: number;
  /** In CSS, in place of green. */
  readonly color?: ((item: T) => string) | undefined;
}

/** A bar for each item, one below the other. */
export const HorizontalBarChart = <T,>({
  items,
  labelText,
  value,
  valueText,
  end,
  color,
}: HorizontalBarChartProps<T>) => (
  <ul className={css.chart}>
    {items.map((item) => (
      <li key={labelText(item)} className={css.row}>
        <span className={css.label}>{labelText(item)}</span>
        <span className={css.value}>{valueText(value(item))}</span>
        <span
          className={css.bar}
          style={
            {
              '--length': end > 0 ? Math.min(value(item) / end, 1) : 0,
              '--color': color?.(item),
            } as CSSProperties
          }
        />
      </li>
    ))}
  </ul>
);
