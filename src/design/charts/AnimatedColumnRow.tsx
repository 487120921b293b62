import type { CSSProperties } from 'react';
import { useNarrowScreen } from '../measure/screenWidth.ts';
import css from './AnimatedColumnRow.module.css';
import { columnRow } from './columnRow.ts';
import { Chart } from './parts/Chart.tsx';
import { summaryOf } from './parts/summaryOf.ts';

interface AnimatedColumnRowProps<T> {
  /** Name of the values for screen readers, such as "Workouts". */
  readonly label: string;
  readonly items: readonly T[];
  readonly height: number | string;
  readonly value: (item: T) => number;
  readonly valueText: (value: number) => string;
  readonly labelText: (item: T) => string;
  readonly selectedIndex?: number | undefined;
  /** Set it to false for images that are shared. Defaults to true. */
  readonly animate?: boolean | undefined;
  /** Delay before the first column grows, in milliseconds. */
  readonly startDelay?: number | undefined;
}

/**
 * A few columns that grow from left to right. `--playing: paused` on a parent pauses the animation,
 * and `color-scheme: dark` makes the columns white.
 */
export function AnimatedColumnRow<T>({
  label,
  items,
  height,
  value,
  valueText,
  labelText,
  selectedIndex,
  animate = true,
  startDelay,
}: AnimatedColumnRowProps<T>) {
  const isNarrow = useNarrowScreen();
  const values = items.map((item) => value(item));
  return (
    <Chart
      label={summaryOf(label, values, valueText)}
      height={height}
      layout={(size) => columnRow({ values, startDelay, isNarrow }, size)}
    >
      {({ columns, slot, barWidth, labelHeight, fontSize }) => (
        <div aria-hidden className={`${css.row} ${animate ? css.animated : ''}`}>
          {columns.map((column, index) => (
            <div
              key={index}
              className={`${css.column} ${index === selectedIndex ? css.selected : ''}`}
              style={
                {
                  width: slot,
                  '--start': `${column.start}ms`,
                  '--growth': `${column.growth}ms`,
                } as CSSProperties
              }
            >
              {column.height > 0 && (
                <span className={css.value} style={{ fontSize }}>
                  {valueText(values[index]!)}
                </span>
              )}
              <span className={css.bar} style={{ width: barWidth, height: column.height }} />
              <span className={css.label} style={{ height: labelHeight }}>
                {labelText(items[index]!)}
              </span>
            </div>
          ))}
        </div>
      )}
    </Chart>
  );
}
