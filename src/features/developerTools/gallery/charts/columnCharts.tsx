/*
 * Maps the names of column charts to functions that build them from a list of sample items given
 * by the caller. A function cuts out the items it needs and derives the labels from `index`, so
 * the charts rely on items numbered from 0. Shared props come from one object, which is spread
 * first so that a chart can add to it or override it.
 */
import { Star } from 'lucide';
import { ColumnChart } from '#design/charts/ColumnChart.tsx';
import { PagedColumnChart } from '#design/charts/PagedColumnChart.tsx';
import { PagingChartCarousel } from '#design/charts/PagingChartCarousel.tsx';
import { ScrollableColumnChart } from '#design/charts/ScrollableColumnChart.tsx';
import { ZoomableBarChart } from '#design/charts/ZoomableBarChart.tsx';
import { formatPounds, formatWholeNumber } from '#l10n/format.ts';
import type { Charts, SampleItem } from '../ChartSamples.tsx';

/**
 * The scrollable chart does not use this object, because its titles and its text for an empty
 * period are different. A change here does not reach it.
 */
const volume = {
  label: 'Volume',
  yValue: ({ value }: SampleItem) => value,
  // The index starts at 0 and days at 1, so the first item reads '12/1'.
  titleText: ({ index }: SampleItem) => `12/${index + 1}`,
  tickLabelText: formatWholeNumber,
  valueLabelText: formatPounds,
  unitLabel: 'LBS',
  emptyText: 'No workouts completed\nduring this period',
};

/**
 * Looked up with `index % 7`, so item 7 is 'Mon' again and the lookup stays within the list for
 * any index from 0 up.
 */
const weekdays = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];

/** Returns the position of the item with the highest value. */
const bestOf = (items: readonly SampleItem[]): number | undefined =>
  items.reduce<SampleItem | undefined>(
    (best, item) => (item.value > (best?.value ?? 0) ? item : best),
    undefined,
  )?.index;

/** Groups the items by week, with four workouts each. */
const inWeeks = (items: readonly SampleItem[]): ReadonlyMap<string, readonly SampleItem[]> =>
  new Map(
    Array.from({ length: Math.ceil(items.length / 4) }, (_, week) => [
      `WEEK ${week + 1}`,
      items.slice(4 * week, 4 * week + 4),
    ]),
  );

/**
 * The carousel has three pages of five items and opens on the last: page 2 shows items 10 to 14.
 * Its last index has to match the three month names. In the chart with two lines, index 1 gives
 * the label '8-14'. The grouped chart splits items into fours, so ten items make groups of 4, 4
 * and 2.
 */
export const columnCharts: Charts = {
  'Column Chart': (all) => {
    const items = all.slice(0, 7);
    // Undefined when there are no items or none is above 0. Of equal values the first wins, since
    // a later one has to be greater. The result is the `index` of the item, which is its position
    // in the slice because the slice starts at the beginning.
    const best = bestOf(items);
    // With the best item at 4, the override puts 'BEST DAY' in the place of 'Fri', and the same
    // column is selected.
    return (
      <ColumnChart
        {...volume}
        items={items}
        height={250}
        labelText={({ index }) => weekdays[index % 7]!}
        labelOverrides={best === undefined ? {} : { [best]: 'BEST DAY' }}
        selectedIndex={best}
      />
    );
  },
  'Column Chart with Two Lines': (all) => (
    <ColumnChart
      {...volume}
      items={all.slice(0, 5)}
      height={250}
      labelText={({ index }) => `${7 * index + 1}-${7 * index + 7}`}
      secondLineText={() => 'MAR'}
      selectedIndex={1}
    />
  ),
  'Paging Chart Carousel': (items) => (
    <div style={{ height: 330 }}>
      <PagingChartCarousel
        initialPage={2}
        lastPageIndex={2}
        pageLabel={(page) => ['October', 'November', 'December'][page]!}
        previousLabel="Go To Previous Month"
        nextLabel="Go To Next Month"
        pageBuilder={(page) => (
          <ColumnChart
            {...volume}
            items={items.slice(5 * page, 5 * page + 5)}
            height={250}
            labelText={({ index }) => `${index + 1}`}
          />
        )}
      />
    </div>
  ),
  'Grouped Column Chart': (items) => (
    <PagedColumnChart
      {...volume}
      series={inWeeks(items)}
      height={225}
      tickCount={5}
      selectedIndex={2}
    />
  ),
  'Zoomable Bar Chart': (items) => (
    <ZoomableBarChart
      {...volume}
      items={items.slice(0, 31)}
      height={260}
      visibleBarCount={8.2}
      sideInsets={{ left: 12 }}
      labelText={({ index }) => `${index + 1}`}
      secondLineText={({ index }) => weekdays[index % 7]!.toUpperCase()}
    />
  ),
  'Scrollable Column Chart': (items) => {
    // `|| 0` turns NaN into 0, since a single NaN would make the whole maximum NaN. The leading 0
    // gives 0 instead of -Infinity when there are no items.
    const best = Math.max(0, ...items.map(({ value }) => value || 0));
    // Without a value above 0 there is neither a reference line nor a star, otherwise items with 0
    // would count as records. Items that share the highest value all get a star.
    return (
      <ScrollableColumnChart
        label="Volume"
        items={items}
        height={213}
        yValue={({ value }) => value}
        labelText={({ index }) => `L-${index}`}
        titleText={({ index }) => `L-${index}`}
        tickLabelText={formatWholeNumber}
        valueLabelText={formatPounds}
        unitLabel="LBS"
        emptyText="No workouts completed"
        selectedIndex={1}
        reference={best > 0 ? { value: best, label: 'PR' } : undefined}
        iconOf={({ value }) => (best > 0 && value === best ? Star : undefined)}
      />
    );
  },
};
