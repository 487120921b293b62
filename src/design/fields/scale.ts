/** A range of values. Steps lead to multiples of `step`, or to `min` or `max`. */
export interface Scale {
  readonly min: number;
  readonly max: number;
  /** Defaults to 1. */
  readonly step?: number | undefined;
}

/** Limits a value to the scale. Returns the minimum for undefined and `NaN`. */
export const onScale = ({ min, max }: Scale, value: number | undefined): number =>
  Math.max(min, Math.min(value || 0, max));

/** Returns the next multiple of the step below the value. */
export const stepDown = ({ min, max, step = 1 }: Scale, value = min): number =>
  onScale({ min, max }, (Math.ceil(value / step) - 1) * step);

/**
 * Returns the next multiple of the step above the value, or the minimum if there is no value yet.
 */
export const stepUp = ({ min, max, step = 1 }: Scale, value?: number): number =>
  onScale({ min, max }, value === undefined ? min : (Math.floor(value / step) + 1) * step);
