import { commonTexts } from '#l10n/common.ts';
import type { Measurement, SelectorProps } from './MeasurementSelector.tsx';
import { MeasurementSelector } from './MeasurementSelector.tsx';

const height: Measurement = {
  label: commonTexts.height,
  description: commonTexts.heightSelectorDescription,
  min: 0,
  max: 120,
  step: 1,
  ticksPerSegment: 12,
  textOf: (inches) => `${Math.floor(inches / 12)}’ ${inches % 12}”`,
};

/** Selects a height in inches, which is shown in feet and inches. */
export const HeightSelector = (props: SelectorProps) => (
  <MeasurementSelector of={height} {...props} />
);
