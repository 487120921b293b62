import type { Measure } from './measure.ts';
import { busyTime, fillInSignIn, finishSignIn } from './phone.ts';

/**
 * Measures the CPU time of the first load of the home tab, and its longest task. Browsers only
 * report tasks of at least 50 ms.
 */
export const measureHomeLoad: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  await fillInSignIn(page, app);
  const tasks = await page.evaluateHandle(() => {
    const seen: PerformanceEntry[] = [];
    const observer = new PerformanceObserver((list) => seen.push(...list.getEntries()));
    observer.observe({ type: 'longtask' });
    return seen;
  });
  const time = await busyTime(page, () => finishSignIn(page));
  const longest = await tasks.evaluate((seen) => {
    const calls = performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.includes('/cloud/wexal/')) as PerformanceResourceTiming[];
    const startedAt = calls.find(({ name }) => name.includes('/metrics/daily'))!.startTime;
    const ended = Math.max(...calls.map(({ responseEnd }) => responseEnd));
    const during = seen.filter(({ startTime }) => startTime > startedAt && startTime < ended);
    return Math.max(0, ...during.map(({ duration }) => duration));
  });
  return { time, longest };
};
