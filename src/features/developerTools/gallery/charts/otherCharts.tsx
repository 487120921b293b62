/*
 * Maps the names of the remaining charts to functions that build them from the caller's sample
 * items. Two of them take their names from the list of muscles, whose length also decides how many
 * items they use.
 */
import { AnimatedColumnRow } from '#design/charts/AnimatedColumnRow.tsx';
import { HorizontalBarChart } from '#design/charts/HorizontalBarChart.tsx';
import { RadarChart } from '#design/charts/RadarChart.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import type { Charts } from '../ChartSamples.tsx';

const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');
/**
 * A name added here adds a spoke to the radar chart and a bar to the bar chart.
 */
const muscles = ['Chest', 'Shoulders', 'Back', 'Biceps', 'Triceps'];

/**
 * The bar chart takes no more items than there are muscles, so the lookup by index finds a name.
 * Its `end` is the highest of all items, not just of those shown, so the longest bar may stop
 * short of it.
 */
export const otherCharts: Charts = {
  'Radar Chart': (items) => {
    // Takes one value per muscle, starting at item `from`. The second shape starts one item later,
    // so it differs from the first although both use the same list. Spokes beyond the end of the
    // items get 0.
    const values = (from: number) =>
      muscles.map((name, index) => ({
        name,
        index,
        value: items[from + index]?.value ?? 0,
      }));
    return (
      <RadarChart
        label="Strength"
        primary={values(0)}
        secondary={values(1)}
        labelText={({ name }) => name}
        value={({ value }) => value}
        spokeIndex={({ index }) => index}
        maxSize={320}
      />
    );
  },
  'Bar Chart': (items) => (
    <HorizontalBarChart
      items={items.slice(0, muscles.length)}
      labelText={({ index }) => muscles[index]!}
      value={({ value }) => value || 0}
      valueText={formatWholeNumber}
      end={Math.max(...items.map(({ value }) => value || 0))}
    />
  ),
  'Simple Column Chart': (items) => (
    <AnimatedColumnRow
      label="Workouts"
      height={230}
      items={items.slice(0, 12)}
      value={({ value }) => value}
      valueText={formatWholeNumber}
      labelText={({ index }) => months[index % 12]!}
      selectedIndex={1}
    />
  ),
};
