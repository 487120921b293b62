import type { Browser } from 'playwright';

interface HomeLoad {
  /** From the first request of the home tab to the last answer, in milliseconds. */
  readonly time: number;
  /** How often the page could do nothing else for more than 50 ms meanwhile. */
  readonly longTasks: number;
}

/** Signs in, which opens the home tab, and waits until it has asked for everything. */
export async function measureHomeLoad(browser: Browser, app: string): Promise<HomeLoad> {
  const context = await browser.newContext();
  const page = await context.newPage();
  await page.goto(`${app}/login-splash/login`);
  await page.getByLabel('Email').fill('active-member@wexal.test');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByLabel('Password', { exact: true }).fill('wexal-sample');
  const tasks = await page.evaluateHandle(() => {
    const seen: PerformanceEntry[] = [];
    const observer = new PerformanceObserver((list) => seen.push(...list.getEntries()));
    observer.observe({ type: 'longtask' });
    return seen;
  });
  await page.getByRole('button', { name: 'Next' }).click();
  await page.waitForResponse(/\/users\/.*\/capability/);
  await page.waitForLoadState('networkidle');
  const load = await tasks.evaluate((seen) => {
    const calls = performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.includes('/cloud/wexal/')) as PerformanceResourceTiming[];
    const begun = calls.find(({ name }) => name.includes('/metrics/daily'))!.startTime;
    const ended = Math.max(...calls.map(({ responseEnd }) => responseEnd));
    const during = seen.filter(({ startTime }) => startTime > begun && startTime < ended);
    return { time: ended - begun, longTasks: during.length };
  });
  await context.close();
  return load;
}
