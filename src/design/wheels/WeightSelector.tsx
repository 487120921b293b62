/*
 * Describes weights to `MeasurementSelector`, which shows them on a dial because the 1,001 values
 * are many.
 */
import { commonTexts } from '#l10n/common.ts';
import css from './MeasurementSelector.module.css';
import type { Measurement, SelectorProps } from './MeasurementSelector.tsx';
import { MeasurementSelector } from './MeasurementSelector.tsx';

const weight: Measurement = {
  label: commonTexts.weight,
  description: commonTexts.weightSelectorDescription,
  min: 0,
  max: 1_000,
  step: 1,
  ticksPerSegment: 10,
  isDial: true,
  // Read out by screen readers, while `renderValue` gives the visible text, whose unit has a style
  // of its own.
  textOf: (pounds) => `${pounds} ${commonTexts.lbs}`,
  renderValue: (pounds) => (
    <>
      {pounds}
      <span className={css.unit}>{commonTexts.lbs}</span>
    </>
  ),
};

/** Selects a weight in pounds. */
export const WeightSelector = (props: SelectorProps) => (
  <MeasurementSelector of={weight} {...props} />
);
