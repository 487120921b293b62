/** Delays between uploads, in milliseconds. Each rejected upload leads to a longer one. */
const DELAYS_MS = [5_000, 9_449, 21_706, 56_369, 120_000];

/**
 * Status codes after which a batch isn't sent again: the server has it, or will never accept it.
 */
const FINAL = [200, 400, 500, 502];

export const isFinal = (status: number): boolean => FINAL.includes(status);

/** Calculates the delay before the next upload from the results of the last ones. */
export function uploadBackoff() {
  let level = 0;
  return {
    delay: (): number => DELAYS_MS[level]!,
    learn(status: number): void {
      if (status === 200) level = Math.max(0, level - 1);
      else if (!isFinal(status)) level = Math.min(DELAYS_MS.length - 1, level + 1);
    },
  };
}
