import { chartTexts } from '#l10n/charts.ts';
import { rangeOf } from './plot.ts';

/**
 * Returns the description of a chart for screen readers: "Volume: 24 values from 900 lbs to 1,250
 * lbs".
 */
export function summaryOf(
  name: string,
  values: readonly number[],
  valueText: (value: number) => string,
): string {
  const [lowest, highest] = rangeOf(values);
  return chartTexts.summary({
    name,
    count: values.length,
    lowest: valueText(lowest),
    highest: valueText(highest),
  });
}
