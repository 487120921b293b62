import { HorizontalBarChart } from '#design/charts/HorizontalBarChart.tsx';
import { RadarChart } from '#design/charts/RadarChart.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import type { Charts } from '../ChartSamples.tsx';

const muscles = ['Chest', 'Shoulders', 'Back', 'Biceps', 'Triceps'];

export const otherCharts: Charts = {
  'Radar Chart': (items) => {
    const values = (from: number) =>
      muscles.map((name, at) => ({ name, at, value: items[from + at]?.value ?? 0 }));
    return (
      <RadarChart
        label="Strength"
        primary={values(0)}
        secondary={values(1)}
        labelText={({ name }) => name}
        value={({ value }) => value}
        spokeIndex={({ at }) => at}
        maxSize={320}
      />
    );
  },
  'Bar Chart': (items) => (
    <HorizontalBarChart
      items={items.slice(0, muscles.length)}
      labelText={({ at }) => muscles[at]!}
      value={({ value }) => value || 0}
      valueText={formatWholeNumber}
      end={Math.max(...items.map(({ value }) => value || 0))}
    />
  ),
};
