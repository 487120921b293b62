/*
 * Turns one measurement row into a line with label, change and value, and into a chart if there is
 * something to compare. The same figures serve as the plain line and as the header of the
 * collapsible section, so both look alike.
 */
import { SteppedRangeLineChart } from '#design/charts/SteppedRangeLineChart.tsx';
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { NumberWithUnitText } from '#design/figures/NumberWithUnitText.tsx';
import { CollapsibleSection } from '#design/rows/CollapsibleSection.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { MeasurementRow } from '../measurements.ts';
import { hasChanged, measurementText, topAbove } from '../measurements.ts';
import css from './MeasurementItem.module.css';

interface MeasurementItemProps {
  readonly row: MeasurementRow;
}

/**
 * The chip is left out when the change rounds to zero at two decimals. A change of 0.004 would
 * otherwise appear as a chip, because the text keeps three decimals.
 */
const Figures = ({ row: { label, value, unit, change } }: MeasurementItemProps) => (
  <span className={css.figures}>
    <span className={css.label}>{label}</span>
    <span className={css.value}>
      {hasChanged(change) && <ChangeChip value={change} text={measurementText(change)} />}
      <NumberWithUnitText value={measurementText(value)} unit={unit} />
    </span>
  </span>
);

/**
 * Shows a measurement and its change since the last scan. After two scans, it expands to a chart.
 */
export function MeasurementItem({ row }: MeasurementItemProps) {
  const { label, history } = row;
  // The history includes the scan that is shown, so a length of 1 means that no other scan has
  // this measurement.
  if (history.length < 2)
    return (
      <div className={css.alone}>
        <Figures row={row} />
      </div>
    );
  // The x value is the index and not the date, so the points are evenly spaced however far apart
  // the scans were. For the values 34 and 32.5, `topAbove` starts from the bottom 32 and returns
  // 32 + 3 * 1 = 35 for a highest value of 34.
  return (
    <CollapsibleSection header={<Figures row={row} />}>
      <div className={css.chart}>
        <SteppedRangeLineChart
          label={label}
          items={history.map((point, index) => ({ ...point, index }))}
          height={200}
          step={1}
          customTop={topAbove(history)}
          xValue={({ index }) => index}
          yValue={({ value }) => value}
          xLabel={({ createdAt }) =>
            createdAt === undefined ? '' : formatDate(createdAt, 'M/d/yy')
          }
          yLabel={measurementText}
          emptyText={commonTexts.apiCallFailed}
        />
      </div>
    </CollapsibleSection>
  );
}
