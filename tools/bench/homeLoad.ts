import type { Measure } from './measure.ts';
import { fillInSignIn, finishSignIn } from './phone.ts';

/** From the first request of the home tab to the last answer, and how often the page was busy meanwhile. */
export const measureHomeLoad: Measure = async (openPhone, { app }) => {
  const page = await openPhone();
  await fillInSignIn(page, app);
  const tasks = await page.evaluateHandle(() => {
    const seen: PerformanceEntry[] = [];
    const observer = new PerformanceObserver((list) => seen.push(...list.getEntries()));
    observer.observe({ type: 'longtask' });
    return seen;
  });
  await finishSignIn(page);
  return tasks.evaluate((seen) => {
    const calls = performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.includes('/cloud/wexal/')) as PerformanceResourceTiming[];
    const begun = calls.find(({ name }) => name.includes('/metrics/daily'))!.startTime;
    const ended = Math.max(...calls.map(({ responseEnd }) => responseEnd));
    const during = seen.filter(({ startTime }) => startTime > begun && startTime < ended);
    return { time: ended - begun, longTasks: during.length };
  });
};
