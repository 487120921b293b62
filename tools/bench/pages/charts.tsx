import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import { createRoot } from 'react-dom/client';
import { ScrollableColumnChart } from '#design/charts/ScrollableColumnChart.tsx';
import { scrollableColumns } from '#design/charts/scrollableColumns.ts';
import { steppedRangeLine } from '#design/charts/steppedRangeLine.ts';
import { SteppedRangeLineChart } from '#design/charts/SteppedRangeLineChart.tsx';
import { measure } from '#design/measure/measure.ts';
import { medianTime, report } from './report.ts';

const items = Array.from({ length: 2_000 }, (_, index) => ({
  at: index,
  value: 900 + 40 * ((index * 7) % 11),
}));
type Item = (typeof items)[number];
const size = { width: 327, height: 213 };

const columns = {
  items,
  yValue: ({ value }: Item) => value,
  labelText: ({ at }: Item) => `L-${at}`,
  titleText: ({ at }: Item) => `L-${at}`,
  tickLabelText: String,
  valueLabelText: String,
};
const line = {
  items,
  xValue: ({ at }: Item) => at,
  yValue: ({ value }: Item) => value,
  xLabel: ({ at }: Item) => `L-${at}`,
  yLabel: String,
  step: 20,
};

createRoot(document.getElementById('root')!).render(
  <>
    <ScrollableColumnChart {...columns} label="Columns" height={size.height} emptyText="" />
    <SteppedRangeLineChart {...line} label="Line" height={size.height} emptyText="" />
  </>,
);

await document.fonts.ready;
report({
  columns: medianTime(() => scrollableColumns(columns, size, measure.text)),
  line: medianTime(() => steppedRangeLine(line, size, measure.text)),
});
