import { endpoints } from '#api/endpoints.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName, routes } from '#navigation/routes.ts';
import type { AppOnPhone } from './app.ts';
import { expect, seePage, test } from './app.ts';

interface WindowApp {
  goTo(name: string, given: object): void;
  openExternalUrl(link: string): void;
  getState(): { readonly secureStorage: object };
  actions: {
    purge(): void;
    setSecureStorage(secureStorage: object): void;
    setFeatureFlagOverrides(overrides: ReadonlyMap<string, boolean>): void;
  };
}
declare const window: { readonly app: WindowApp };

/** Opens a page from inside the app, as a tap would. */
async function goTo<Name extends RouteName>(
  { page }: AppOnPhone,
  name: Name,
  given: GivenArguments<(typeof routes)[Name]>,
): Promise<void> {
  await page.evaluate(
    ([name, given]) => {
      window.app.goTo(name, given);
    },
    [name, given as object] as const,
  );
  await expect(page.locator('[data-page][aria-hidden=false]')).toHaveAttribute('data-page', name);
}

async function openShell(app: AppOnPhone): Promise<void> {
  await app.open('app', { as: 'active-member' });
  await expect(app.button('Home')).toBeVisible();
}

const setMaintenance = ({ page }: AppOnPhone, isOn: boolean) =>
  page.evaluate((isOn) => {
    window.app.actions.setFeatureFlagOverrides(new Map([['server_maintenance_active', isOn]]));
  }, isOn);

/** Waits until this page is visible, and the browser shows its URL. */
async function expectPage({ page }: AppOnPhone, name: RouteName, url: string): Promise<void> {
  await expect(page.locator('[data-page][aria-hidden=false]')).toHaveAttribute('data-page', name);
  await expect(page).toHaveURL(url);
}

const expectTab = ({ page }: AppOnPhone, tab: string) =>
  expect(page.locator('nav [aria-current]')).toHaveText(tab);

test('Back returns through the pages, then through the tabs, and then leaves the app', async ({
  app,
}) => {
  await app.page.goto('about:blank');
  await openShell(app);
  await app.button('Explore').click();
  await app.button('Activity').click();
  await goTo(app, 'help', {});
  await goTo(app, 'deleteAccount', {});
  await expectPage(app, 'deleteAccount', '/app/help/delete-account');

  await app.page.goBack();
  await expectPage(app, 'help', '/app/help');
  await app.page.goBack();
  await expectPage(app, 'app', '/app');
  await expectTab(app, 'Activity');
  await app.page.goBack();
  await expectTab(app, 'Explore');
  await app.page.goBack();
  await expectTab(app, 'Home');
  await app.page.goBack();
  expect(app.page.url()).toBe('about:blank');
});

test('Forward reopens pages with their data', async ({ app }) => {
  await openShell(app);
  await goTo(app, 'mediaShare', { extra: { cards: [] } });
  await goTo(app, 'legal', {});
  await app.page.goBack();
  await app.page.goBack();
  await expectPage(app, 'app', '/app');
  await app.page.goForward();
  await expectPage(app, 'mediaShare', '/media-share');
  await app.page.goForward();
  await expectPage(app, 'legal', '/app/legal');
});

test('a page opened by URL has its parent pages below it, also after a reload', async ({ app }) => {
  await app.page.goto('about:blank');
  await app.open('billingHistory', { as: 'active-member' });
  const url = '/app/account-settings/membership/billing-history';
  await expectPage(app, 'billingHistory', url);
  // No member reloads sooner, and the browser may not know the new history entries yet.
  await app.page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 250)));
  await app.page.reload();
  await expectPage(app, 'billingHistory', url);
  await app.page.goBack();
  await expectPage(app, 'membership', '/app/account-settings/membership');
  await app.page.goBack();
  await app.page.goBack();
  await expectPage(app, 'app', '/app');
  await app.page.goBack();
  expect(app.page.url()).toBe('about:blank');
});

test('Back stays in the app after a reload during which a tab was opened', async ({ app }) => {
  const { page } = app;
  await openShell(app);
  // Tap after `beforeunload`, not during it: Chromium would load the new images like beacons, which
  // the content security policy forbids.
  await app.button('Activity').evaluate((tab: HTMLElement) => {
    const tap = () => {
      tab.click();
      console.log('tapped');
    };
    addEventListener('beforeunload', () => setTimeout(tap));
  });
  const tapped = page.waitForEvent('console', (line) => line.text() === 'tapped');
  await page.route('/app', async (route) => {
    await tapped;
    await route.continue();
  });
  await page.reload();
  await expectTab(app, 'Activity');
  await page.goBack();
  await expectTab(app, 'Home');
});

test('a reload closes a page that has lost an object that it requires', async ({ app }) => {
  await openShell(app);
  await goTo(app, 'help', {});
  await goTo(app, 'mobilePlayer', { extra: { workout: {} } as never });
  await app.page.reload();
  await expectPage(app, 'help', '/app/help');
});

test('a reload keeps the data of a page if its route saves it', async ({ app }) => {
  await openShell(app);
  await goTo(app, 'movementReplacements', {
    extra: {
      blockNumber: 0,
      numSets: 3,
      item: {} as never,
      suggestions: { reasons: ['Same Muscles'], suggestions: [] },
    },
  });
  await app.page.reload();
  await expectPage(app, 'movementReplacements', '/app/movement-replacements');
  await expect(app.text('Same Muscles')).toBeVisible();
});

test('a reload closes a page without a URL', async ({ app }) => {
  await app.open('login', {});
  await app.field('Email').fill('alex@wexal.test');
  await app.button('Next').click();
  await app.button('Forgot?').click();
  await expectPage(app, 'forgotPassword', '/login-splash/login');
  await app.page.reload();
  await expectPage(app, 'login', '/login-splash/login');
  await app.page.goBack();
  await expectPage(app, 'loginSplash', '/login-splash');
});

test('two quick Backs on a busy page close two pages', async ({ app }) => {
  await openShell(app);
  await goTo(app, 'help', {});
  await goTo(app, 'legal', {});
  await goTo(app, 'preferences', {});
  await app.page.evaluate(() => {
    history.back();
    setTimeout(() => history.back());
    const end = performance.now() + 300;
    while (performance.now() < end);
  });
  await expectPage(app, 'help', '/app/help');
});

test('maintenance mode replaces the app, and restores it afterwards, without a navigation', async ({
  app,
}) => {
  await openShell(app);
  await goTo(app, 'help', {});
  await app.page.evaluate(() => window.app.openExternalUrl('nowhere'));
  const problem = app.text('Could not open website.');
  await expect(problem).toBeVisible();
  await setMaintenance(app, true);
  await expectPage(app, 'systemMaintenance', '/system-maintenance');
  await expect(problem).toBeHidden();
  await expect(app.text('Wexal is undergoing system maintenance')).toBeVisible();
  await setMaintenance(app, false);
  await expectPage(app, 'app', '/app');
});

test('the member’s pages cannot be reached after log-out', async ({ app }) => {
  const entries = () => app.page.evaluate(() => history.length);
  await openShell(app);
  const before = await entries();
  await goTo(app, 'help', {});
  await goTo(app, 'deleteAccount', {});
  await app.page.evaluate(() => window.app.actions.purge());
  await expectPage(app, 'loginSplash', '/login-splash');
  await expect.poll(entries).toBe(before + 1);
  await app.page.goForward();
  await expectPage(app, 'loginSplash', '/login-splash');
});

test('a session without member data loads it, and ends when the server rejects the request', async ({
  app,
  mockServer,
}) => {
  const forgetMember = () =>
    app.page.evaluate(() => {
      const { secureStorage } = window.app.getState();
      window.app.actions.setSecureStorage({ ...secureStorage, userInfo: undefined });
    });
  await openShell(app);
  mockServer.fail(endpoints.userInfo, 500, 2);
  await forgetMember();
  await app.button('Try Again').click();
  await expect(app.button('Home')).toBeVisible();
  mockServer.fail(endpoints.userInfo, 401, 9);
  await forgetMember();
  await expectPage(app, 'loginSplash', '/login-splash');
});

test('a page whose code failed to load can be loaded again', async ({ app }) => {
  const code = /few-pages.*\.js/;
  await app.page.route(code, (route) => route.abort());
  await app.open('signUpEmail', {});
  await expect(app.text('Failed to load data')).toBeVisible();
  await app.page.unroute(code);
  await app.button('Try Again').click();
  await expect(app.field('Email')).toBeVisible();
});

test('an error outside all pages shows a button that restarts the app', async ({ app }) => {
  await app.page.addInitScript(() => {
    if (sessionStorage.getItem('failed')) return;
    sessionStorage.setItem('failed', 'once');
    HTMLDialogElement.prototype.showModal = () => {
      throw new Error('This browser has no dialogs');
    };
  });
  await app.page.goto('/programDetails/gone?as=active-member');
  await app.button('Try Again').click();
  await seePage(app.page, 'app');
});

test.for([
  ['active-member', '/app/help', 'help'],
  ['unverified-member', '/email-verification?full-screen-dialog=true', 'unverified-member@'],
] as const)(
  'the %s stays at %s when the browser has lost the sign-in flag',
  async ([member, url, text], { app: { page, ...app } }) => {
    await page.goto(`/?as=${member}`);
    await page.locator('[data-page]').waitFor();
    await page.waitForLoadState('networkidle'); // waits until the session is saved
    await page.evaluate(() => localStorage.removeItem('logged_in_status'));
    await page.goto(url);
    await expect(app.text(text)).toBeVisible();
    await expect(page).toHaveURL(url);
  },
);

test('an invalid URL shows a message, and a button back to the app', async ({ app }) => {
  await app.page.goto('/app/monthly-review/2024/march?as=active-member');
  await expect(app.text("Not what you're looking for?")).toBeVisible();
  await app.button('Back').click();
  await expectPage(app, 'app', '/app');
});
