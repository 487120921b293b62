// Some browsers have no vibration at all, and none vibrates before the member's first touch.
const vibrate = (milliseconds: number): void => void navigator.vibrate?.(milliseconds);

/** For a tap on something that acts. */
export const lightImpactHaptic = (): void => vibrate(10);

/** For each step of a value that is being chosen. */
export const selectionClickHaptic = (): void => vibrate(5);
