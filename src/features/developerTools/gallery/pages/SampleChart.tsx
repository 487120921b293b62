/*
 * A sample page with a heading, a figure and tabs for three periods. The number of a period
 * decides both how many bars its chart has and how many rows follow below.
 */
import type { CSSProperties } from 'react';
import { TabsView } from '#design/choices/TabsView.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import css from './Sample.module.css';
import { SampleRow } from './SampleRow.tsx';

/**
 * Numbers of bars, not always of days: a year has one bar for each month. The tabs appear in this
 * order.
 */
const periods = { Week: 7, Month: 30, Year: 12 };

/**
 * The heights look random but are the same on each render: 20%, 57%, 94%, 51% and so on, from 20%
 * up to 99%. The cast is needed because `CSSProperties` does not know custom properties.
 */
const Bars = ({ count }: { readonly count: number }) => (
  <div aria-hidden className={css.chart}>
    {Array.from({ length: count }, (_, index) => (
      <i key={index} style={{ '--height': `${20 + ((index * 37) % 80)}%` } as CSSProperties} />
    ))}
  </div>
);

const Period = ({ count }: { readonly count: number }) => (
  <>
    <Bars count={count} />
    {Array.from({ length: count }, (_, index) => (
      <SampleRow key={index} title={`Workout ${index + 1}`} value="1,234 lbs" />
    ))}
  </>
);

/** A page with a chart. The title moves to the bar when the heading has scrolled out of view. */
export const SampleChart = () => (
  <PageScaffold title="Total Volume" isTitleInContent>
    <h2 className="textStyleMedium30">Total Volume</h2>
    <p className={css.figure}>
      12,345 <span className={css.unit}>lbs</span>
    </p>
    <TabsView
      spacing="between"
      tabs={Object.entries(periods).map(([name, count]) => ({
        name,
        page: <Period count={count} />,
      }))}
    />
  </PageScaffold>
);
