import type { ReactElement } from 'react';
import { columnCharts } from './charts/columnCharts.tsx';
import { lineCharts } from './charts/lineCharts.tsx';
import { otherCharts } from './charts/otherCharts.tsx';
import { Sample, SampleGroup } from './Sample.tsx';

export interface SampleItem {
  readonly at: number;
  readonly value: number;
}

/** Functions that render a chart, by the chart's name. */
export type Charts = Readonly<Record<string, (items: readonly SampleItem[]) => ReactElement>>;

const series = (count: number, valueOf: (at: number) => number): readonly SampleItem[] =>
  Array.from({ length: count }, (_, index) => ({ at: index, value: valueOf(index) }));

/** Sample data, including edge cases that every chart must handle. */
const data: Readonly<Record<string, readonly SampleItem[]>> = {
  ordinary: series(60, (at) => 900 + 40 * ((at * 7) % 11) - 5 * at),
  few: series(3, (at) => 60 + 10 * at),
  empty: [],
  'a single value': series(1, () => 42),
  'all 0': series(6, () => 0),
  'all equal': series(12, () => 250),
  huge: series(12, (at) => 1e12 * (at + 1)),
  'below 0': series(12, (at) => 30 * (at - 6)),
  'with gaps': series(12, (at) => (at % 3 === 1 ? NaN : 100 + 10 * at)),
};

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
  const wish = new URLSearchParams(location.search).get('chart');
  return Object.keys(charts)
    .filter((name) => wish === null || name === wish)
    .map((name) => <ChartSample key={name} name={name} />);
}
