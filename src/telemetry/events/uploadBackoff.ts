/** In milliseconds: the longer the server refuses, the longer it is left alone. */
const DELAYS = [5_000, 9_449, 21_706, 56_369, 120_000];

/** After these the server has the batch, or will never want it. */
const FINAL = [200, 400, 500, 502];

export const isFinal = (status: number): boolean => FINAL.includes(status);

/** Says when to send again, from how the last uploads went. */
export function uploadBackoff() {
  let level = 0;
  return {
    delay: (): number => DELAYS[level]!,
    learn(status: number): void {
      if (status === 200) level = Math.max(0, level - 1);
      else if (!isFinal(status)) level = Math.min(DELAYS.length - 1, level + 1);
    },
  };
}
