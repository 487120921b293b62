/*
 * Renders each chart with the same sets of sample data, from ordinary series to empty, negative
 * and broken ones. The chart modules supply render functions by name, and these are merged into
 * one lookup. A sample group takes one name and runs its function over every data set, while the
 * page decides from the address which names to show.
 */
import type { ReactElement } from 'react';
import { columnCharts } from './charts/columnCharts.tsx';
import { lineCharts } from './charts/lineCharts.tsx';
import { otherCharts } from './charts/otherCharts.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * The shape of data that chart functions receive.
 */
export interface SampleItem {
  /**
   * Position in the series, counted from 0.
   */
  readonly index: number;
  /**
   * May be negative, very large, or NaN where a series has a gap.
   */
  readonly value: number;
}

/** Functions that render a chart, by the chart's name. */
export type Charts = Readonly<Record<string, (items: readonly SampleItem[]) => ReactElement>>;

/**
 * Calls valueOf with 0 up to count - 1: series(3, (index) => 60 + 10 * index) holds the values 60,
 * 70 and 80.
 */
const series = (count: number, valueOf: (index: number) => number): readonly SampleItem[] =>
  Array.from({ length: count }, (_, index) => ({ index, value: valueOf(index) }));

/** Sample data, including edge cases that every chart must handle. */
const data: Readonly<Record<string, readonly SampleItem[]>> = {
  ordinary: series(60, (index) => 900 + 40 * ((index * 7) % 11) - 5 * index),
  few: series(3, (index) => 60 + 10 * index),
  empty: [],
  'a single value': series(1, () => 42),
  'all 0': series(6, () => 0),
  'all equal': series(12, () => 250),
  huge: series(12, (index) => 1e12 * (index + 1)),
  'below 0': series(12, (index) => 30 * (index - 6)),
  'with gaps': series(12, (index) => (index % 3 === 1 ? NaN : 100 + 10 * index)),
};

/**
 * If two modules use the same name, the one spread later wins.
 */
const charts: Charts = { ...columnCharts, ...lineCharts, ...otherCharts };

/** One chart with each set of sample data. */
export const ChartSample = ({ name }: { readonly name: string }) => (
  <SampleGroup title={name}>
    {Object.entries(data).map(([kind, items]) => (
      <Sample key={kind} title={kind}>
        <div style={{ width: '100%' }}>{charts[name]?.(items)}</div>
      </Sample>
    ))}
  </SampleGroup>
);

/** All charts. `?show=chart&chart=Radar%20Chart` shows a single one. */
export function ChartSamples() {
  // Null without the parameter, which shows all charts. A name that matches no chart leaves the
  // list empty.
  const selected = new URLSearchParams(location.search).get('chart');
  return Object.keys(charts)
    .filter((name) => selected === null || name === selected)
    .map((name) => <ChartSample key={name} name={name} />);
}
