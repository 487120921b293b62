import type { Browser, Locator, Page } from 'playwright';
import { chromium } from 'playwright';
import type { PreviewServer } from 'vite';
import { preview } from 'vite';
import { inject, test as base } from 'vitest';
import { addressOf } from '#navigation/location.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName, routes } from '#navigation/routes.ts';
import type { LocalCloud } from '../../standin/localCloud.ts';
import { createLocalCloud } from '../../standin/localCloud.ts';
import { standIn } from '../../standin/plugin.ts';
import { chromiumArgs, chromiumPath } from '../../tools/chromium.ts';

/** The built app on a phone, as a member handles it. */
export interface AppOnPhone {
  readonly page: Page;
  /** Opens a page by its address, `as` a sample member or as nobody. */
  open<Name extends RouteName>(
    name: Name,
    given: GivenArguments<(typeof routes)[Name]> & { readonly as?: string },
  ): Promise<void>;
  button(name: string): Locator;
  field(label: string): Locator;
  text(text: string): Locator;
}

interface Fixtures {
  /** The cloud behind the app: a world of its own, and trouble on demand. */
  readonly standin: LocalCloud;
  readonly origin: string;
  readonly browser: Browser;
  readonly app: AppOnPhone;
}

/** The member turns to another tab or app, or comes back. */
export const setHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);

async function serve(cloud: LocalCloud): Promise<[PreviewServer, string]> {
  const server = await preview({
    configFile: false,
    plugins: [standIn(cloud)],
    build: { outDir: inject('builtApp') },
    preview: { host: '127.0.0.1', port: 0 },
  });
  const address = server.httpServer.address();
  if (address === null || typeof address === 'string') throw new Error('The app has no port');
  return [server, `http://127.0.0.1:${address.port}`];
}

/** A journey through the built app: `test('…', async ({ app, standin }) => { … })`. */
export const test = base.extend<Fixtures>({
  // oxlint-disable-next-line no-empty-pattern -- Vitest reads the fixture's needs from the pattern
  standin: async ({}, provide) => {
    await provide(createLocalCloud());
  },
  origin: async ({ standin }, provide) => {
    const [server, origin] = await serve(standin);
    await provide(origin);
    await server.close();
  },
  // oxlint-disable-next-line no-empty-pattern
  browser: async ({}, provide) => {
    const executablePath = await chromiumPath();
    const browser = await chromium.launch({ executablePath, args: chromiumArgs });
    await provide(browser);
    await browser.close();
  },
  app: async ({ browser, origin }, provide) => {
    const context = await browser.newContext({
      baseURL: origin,
      viewport: { width: 412, height: 915 },
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
      serviceWorkers: 'block', // each test would load the whole app for the next start
    });
    const page = await context.newPage();
    const problems: string[] = [];
    page.on('pageerror', (error) => problems.push(String(error)));
    // Covered pages and hidden tabs stay in the document.
    const reachable = page.locator(':not([inert] *)');
    await provide({
      page,
      open: async (name, { as, ...given }) => {
        const address = new URL(addressOf(name, given as never), origin);
        if (as !== undefined) address.searchParams.set('as', as);
        await page.goto(address.href);
      },
      button: (name) => page.getByRole('button', { name, exact: true }).and(reachable),
      field: (label) => page.getByLabel(label, { exact: true }).and(reachable),
      text: (text) => page.getByText(text).and(reachable),
    });
    await context.close();
    if (problems.length > 0) throw new Error(`The page reported:\n${problems.join('\n')}`);
  },
});
