// Some browsers can't vibrate. The others do so only after the member's first tap.
const vibrate = (milliseconds: number): void => void navigator.vibrate?.(milliseconds);

/** Vibrates when the member taps a control. */
export const lightImpactHaptic = (): void => vibrate(10);

/** Vibrates for each step while the member changes a value. */
export const selectionClickHaptic = (): void => vibrate(5);
