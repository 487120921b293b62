/*
 * Describes durations to `MeasurementSelector`, which draws the wheel and reports values in
 * seconds.
 */
import { commonTexts } from '#l10n/common.ts';
import type { Measurement, SelectorProps } from './MeasurementSelector.tsx';
import { MeasurementSelector } from './MeasurementSelector.tsx';

/**
 * Leaves out a part that is zero: 75 has 1 minute and 15 seconds, but 120 has minutes only.
 */
function textOf(duration: number): string {
  const minutes = Math.floor(duration / 60);
  const seconds = duration % 60;
  return [minutes > 0 && commonTexts.minutes(minutes), seconds > 0 && commonTexts.numSecs(seconds)]
    .filter(Boolean)
    .join(' ');
}

/**
 * Twelve steps of 5 seconds put a long tick at each full minute.
 */
const duration: Measurement = {
  label: commonTexts.duration,
  description: commonTexts.durationSelectorDescription,
  min: 15,
  max: 300,
  step: 5,
  ticksPerSegment: 12,
  textOf,
};

/** Selects a duration from 15 to 300 seconds. */
export const DurationSelector = (props: SelectorProps) => (
  <MeasurementSelector of={duration} {...props} />
);
