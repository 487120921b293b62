import type { Browser, BrowserContextOptions, CDPSession, Page } from 'playwright';

export type OpenPhone = (options?: BrowserContextOptions) => Promise<Page>;

/** Returns a function that opens an empty page on a new phone, without saved data. */
export const phonesOf =
  (browser: Browser): OpenPhone =>
  async (options) => {
    const context = await browser.newContext({
      viewport: { width: 375, height: 700 },
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
      ...options,
    });
    const page = await context.newPage();
    page.on('pageerror', (error) => console.error(error));
    return page;
  };

/** Fills in the sign-in form, up to the last tap on "Next". Built apps ignore `?as=`. */
export async function fillInSignIn(page: Page, app: string, as = 'active-member'): Promise<void> {
  await page.goto(`${app}/login-splash/login`);
  await page.getByLabel('Email').fill(`${as}@wexal.test`);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByLabel('Password', { exact: true }).fill('wexal-sample');
}

/** Completes the sign-in, and waits until the home tab has loaded. */
export async function finishSignIn(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Next' }).click();
  await page.waitForResponse(/\/users\/.*\/capability/);
  await page.waitForLoadState('networkidle');
}

export async function signIn(page: Page, app: string, as?: string): Promise<void> {
  await fillInSignIn(page, app, as);
  await finishSignIn(page);
}

export const setSlowness = (client: CDPSession, rate: number): Promise<unknown> =>
  client.send('Emulation.setCPUThrottlingRate', { rate });

/** Reads Chromium's metrics of the page. Their times only count the page's own thread. */
export async function metricsOf(page: Page) {
  const client = await page.context().newCDPSession(page);
  await client.send('Performance.enable', { timeDomain: 'threadTicks' });
  const metric = async (wanted: string): Promise<number> => {
    const { metrics } = await client.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === wanted)!.value;
  };
  return { client, metric };
}

/** Returns the CPU time of the page while `act` runs, in milliseconds. */
export async function busyTime(page: Page, act: () => Promise<unknown>): Promise<number> {
  const { metric } = await metricsOf(page);
  const before = await metric('TaskDuration');
  await act();
  return 1_000 * ((await metric('TaskDuration')) - before);
}

interface Way {
  readonly xDistance?: number;
  readonly yDistance?: number;
}

/**
 * Scrolls the element in the middle of the page. Simulated touches would only scroll the page
 * itself.
 */
export const scrollBy = (client: CDPSession, way: Way): Promise<unknown> =>
  client.send('Input.synthesizeScrollGesture', {
    x: 180,
    y: 400,
    speed: 3_000,
    gestureSourceType: 'mouse',
    ...way,
  });
