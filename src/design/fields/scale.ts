/** The values between which a member chooses: from `min` to `max`, each `step` a multiple of it. */
export interface Scale {
  readonly min: number;
  readonly max: number;
  /** 1 unless given. */
  readonly step?: number | undefined;
}

/** The nearest value that a scale has; its least, if there is none. */
export const onScale = ({ min, max }: Scale, value: number | undefined): number =>
  Math.max(min, Math.min(value || 0, max));

/** The next multiple of the step below a value. */
export const stepDown = ({ min, max, step = 1 }: Scale, value = min): number =>
  onScale({ min, max }, (Math.ceil(value / step) - 1) * step);

/** The next multiple of the step above it; the least value, if there is none yet. */
export const stepUp = ({ min, max, step = 1 }: Scale, value?: number): number =>
  onScale({ min, max }, value === undefined ? min : (Math.floor(value / step) + 1) * step);
