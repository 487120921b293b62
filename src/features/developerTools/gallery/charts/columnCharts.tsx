import { Star } from 'lucide';
import { ScrollableColumnChart } from '#design/charts/ScrollableColumnChart.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import type { Charts } from '../ChartSamples.tsx';

export const columnCharts: Charts = {
  'Scrollable Column Chart': (items) => {
    const best = Math.max(0, ...items.map(({ value }) => value || 0));
    return (
      <ScrollableColumnChart
        label="Volume"
        items={items}
        height={213}
        yValue={({ value }) => value}
        labelText={({ at }) => `L-${at}`}
        titleText={({ at }) => `L-${at}`}
        tickLabelText={formatWholeNumber}
        valueLabelText={(value) => `${formatWholeNumber(value)} lbs`}
        unitLabel="LBS"
        emptyText="No workouts completed"
        selectedIndex={1}
        reference={best > 0 ? { value: best, label: 'PR' } : undefined}
        iconOf={({ value }) => (best > 0 && value === best ? Star : undefined)}
      />
    );
  },
};
