import { median } from '../median.ts';

/** Returns the median time of many runs, in milliseconds. */
export function medianTime(run: () => void, runs = 31): number {
  const times = Array.from({ length: runs }, () => {
    const startedAt = performance.now();
    run();
    return performance.now() - startedAt;
  });
  return median(times);
}

declare global {
  interface Window {
    figures?: Readonly<Record<string, number>>;
  }
}

/** Passes the figures of this page to `npm run bench`. */
export function report(figures: Readonly<Record<string, number>>): void {
  window.figures = figures;
}
