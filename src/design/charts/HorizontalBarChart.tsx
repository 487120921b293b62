import type { CSSProperties } from 'react';
import css from './HorizontalBarChart.module.css';
import { tickValues } from './parts/valueAxis.ts';

const TICKS = 5;

interface HorizontalBarChartProps<T> {
  readonly items: readonly T[];
  readonly labelText: (item: T) => string;
  readonly value: (item: T) => number;
  readonly valueText: (value: number) => string;
  /** Where the axis below the bars ends; without it they are only compared with the longest. */
  readonly end?: number | undefined;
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
}: HorizontalBarChartProps<T>) => {
  const whole = end ?? Math.max(...items.map(value));
  return (
    <ul className={`${css.chart} ${end === undefined ? '' : css.scaled}`}>
      {items.map((item) => (
        <li key={labelText(item)} className={css.row}>
          <span className={css.label}>{labelText(item)}</span>
          <span className={end === undefined ? css.value : 'onlyHeard'}>
            {valueText(value(item))}
          </span>
          <span
            className={css.bar}
            style={
              {
                '--length': whole > 0 ? Math.min(value(item) / whole, 1) : 0,
                '--color': color?.(item),
              } as CSSProperties
            }
          />
        </li>
      ))}
      {end !== undefined && end > 0 && (
        <li aria-hidden className={css.axis}>
          {tickValues([end, 0], TICKS).map((tick, at) => (
            <span key={at}>{valueText(tick)}</span>
          ))}
        </li>
      )}
    </ul>
  );
};
