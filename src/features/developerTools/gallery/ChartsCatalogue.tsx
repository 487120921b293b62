/*
 * Lists charts by title and opens a page with the samples of the one tapped.
 */
import { ListRow } from '#design/rows/ListRow.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { openPage } from '#navigation/navigator.ts';
import { ChartSample } from './ChartSamples.tsx';
import { SamplePage } from './SamplePage.tsx';

/**
 * Each title is also the key by which ChartSample finds its chart, so it must match exactly. An
 * unmatched title still opens a page, but its samples stay blank.
 */
const titles = [
  'Bar Chart',
  'Column Chart',
  'Density Line Chart',
  'Grouped Column Chart',
  'Heart Rate Chart',
  'Strength Score Linear Chart',
  'Line Chart',
  'Program Overview Chart',
  'Simple Column Chart',
  'Scrollable Column Chart',
  'Zoomable Bar Chart',
  'Radar Chart',
  'Metrics Progress Charts',
];

/**
 * The title is captured in a small component, because the page takes samples without props.
 */
const openSamples = (title: string) =>
  openPage(SamplePage, { title, samples: () => <ChartSample name={title} /> }, {});

/** A list of all charts. Each opens a page with samples. */
export const ChartsCatalogue = () => (
  <PageScaffold title="Charts Catalog">
    {titles.map((title) => (
      <ListRow key={title} title={title} onTap={() => openSamples(title)} />
    ))}
  </PageScaffold>
);
