import { RadarChart } from '#design/charts/RadarChart.tsx';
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
};
