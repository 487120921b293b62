import { setTimeout } from 'node:timers/promises';
import type { Browser, Locator, Page } from 'playwright';
import { chromium } from 'playwright';
import { expect as expectWithin } from 'playwright/test';
import { inject, test as base, vi } from 'vitest';
import { UNREACHABLE_SELECTOR } from '#design/focus/returnFocus.ts';
import { urlOf } from '#navigation/location.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName, routes } from '#navigation/routes.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';
import { createMockServer } from '../../mock-server/mockServer.ts';
import { chromiumArgs, chromiumPath } from '../../tools/chromium.ts';
import { serveBuiltApp } from '../../tools/serveBuiltApp.ts';

// All test files run at the same time, so a step can take long on a busy computer.
vi.setConfig({ testTimeout: 120_000 });
export const expect = expectWithin.configure({ timeout: 30_000 });

/** The built app in the browser of a simulated phone. */
export interface AppOnPhone {
  readonly page: Page;
  /** Opens a page by its URL. `as` signs in a sample member first. */
  open<Name extends RouteName>(
    name: Name,
    args: GivenArguments<(typeof routes)[Name]> & { readonly as?: string },
  ): Promise<void>;
  button(name: string): Locator;
  field(label: string): Locator;
  text(text: string | RegExp): Locator;
}

interface Fixtures {
  /** The mock server, with its own data and simulated failures. */
  readonly mockServer: MockServer;
  readonly origin: string;
  readonly browser: Browser;
  readonly app: AppOnPhone;
}

/** Waits until this page is on top. */
export const seePage = (page: Page, name: RouteName) =>
  page.locator(`[data-page="${name}"][aria-hidden=false]`).waitFor();

/** Fills in and submits the sign-in form. */
export async function signIn(
  app: AppOnPhone,
  { email = 'active-member@wexal.test', password = 'wexal-sample' } = {},
): Promise<void> {
  await app.field('Email').fill(email);
  await app.button('Next').click();
  await app.field('Password').fill(password);
  await app.button('Next').click();
}

/**
 * Disconnects the phone when the app's code has loaded, because browsers don't retry a failed
 * import.
 */
export async function goOffline({ page }: AppOnPhone): Promise<void> {
  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
}

/** Simulates a server that takes three seconds to send the home page. */
export const delayHome = (page: Page) =>
  page.route('**/app', async (route) => {
    await setTimeout(3_000);
    await route.continue();
  });

/** Simulates that the member leaves the app or returns to it. */
export const setHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);

/** Simulates that the member leaves the app, and waits until the app has saved its state. */
export async function hideAndSave(page: Page): Promise<void> {
  await setHidden(page, true);
  await page.evaluate(() => navigator.locks.request('saving', () => {}));
}

/** A test of the built app: `test('…', async ({ app, mockServer }) => { … })`. */
export const test = base.extend<Fixtures>({
  // oxlint-disable-next-line no-empty-pattern -- Vitest reads the required fixtures from it
  mockServer: async ({}, provide) => {
    await provide(createMockServer());
  },
  origin: async ({ mockServer }, provide) => {
    const server = await serveBuiltApp(inject('builtApp'), mockServer);
    await provide(server.origin);
    await server.close();
  },
  browser: [
    // oxlint-disable-next-line no-empty-pattern
    async ({}, provide) => {
      const executablePath = await chromiumPath();
      const browser = await chromium.launch({ executablePath, args: chromiumArgs });
      await provide(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
  app: async ({ browser, origin }, provide) => {
    const context = await browser.newContext({
      baseURL: origin,
      viewport: { width: 412, height: 915 },
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
      serviceWorkers: 'block', // a service worker would download the whole app
    });
    const page = await context.newPage();
    const problems: string[] = [];
    page.on('pageerror', (error) => problems.push(String(error)));
    page.on('console', (line) => {
      if (line.text().includes('Content Security Policy')) problems.push(line.text());
    });
    // Leave out covered pages and hidden tabs, which stay in the document.
    const reachable = page.locator(`:not(:is(${UNREACHABLE_SELECTOR}) *)`);
    await provide({
      page,
      open: async (name, { as, ...args }) => {
        const address = new URL(urlOf(name, args as never), origin);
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
