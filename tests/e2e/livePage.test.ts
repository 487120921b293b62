import type { Page } from 'playwright';
import type {} from '../../src/app/startup/developer.ts';
import { delayHome, expect, seePage, setHidden, signIn, test } from './app.ts';
import { addDraft, drafts } from './drafts.ts';

// Only one window of the app is live: the one that was opened last.

const useHere = (page: Page) => page.getByRole('button', { name: 'Use Here' });
const isOpenElsewhere = (page: Page) => page.getByText('Wexal is open in another window.');
const isBusyElsewhere = (page: Page) => page.getByText('You have a workout or unsaved changes');

/** Returns the browser's id of the live page. Undefined if no page is live. */
const livePageId = (page: Page) =>
  page.evaluate(async () => {
    const { held = [] } = await navigator.locks.query();
    return held.find(({ name }) => name === 'live page')?.clientId;
  });

async function openWindow(page: Page): Promise<Page> {
  const other = await page.context().newPage();
  await other.goto('/app');
  return other;
}

test('the window that opens last takes over, until the member wants to use the other one', async ({
  app,
}) => {
  const { page } = app;
  await app.open('preferences', { as: 'active-member' });
  await seePage(page, 'preferences');
  await addDraft(page, 'first');
  const other = await openWindow(page);
  await seePage(other, 'app');
  expect(await drafts(other)).toEqual(['first']);
  await expect(isOpenElsewhere(page)).toBeVisible();

  await addDraft(other, 'second');
  await useHere(page).click();
  await seePage(page, 'preferences');
  expect(await drafts(page)).toEqual(['second', 'first']);
  await expect(isOpenElsewhere(other)).toBeVisible();

  // After the live window has closed, the other one starts by itself.
  await addDraft(page, 'third');
  await page.close();
  await seePage(other, 'app');
  expect(await drafts(other)).toEqual(['third', 'second', 'first']);
});

test('a window stays live when the member taps an email link in it', async ({ app }) => {
  const { page } = app;
  await app.open('app', { as: 'active-member' });
  await seePage(page, 'app');
  const other = await openWindow(page);
  await seePage(other, 'app');
  await expect(isOpenElsewhere(page)).toBeVisible();
  const isAnyLive = async () => (await livePageId(other)) !== undefined;
  await other.evaluate(() => {
    const link = document.createElement('a');
    link.href = 'mailto:help@wexal.test';
    link.click();
  });
  // The browser fires `beforeunload`, but the page stays open.
  await expect.poll(isAnyLive, { intervals: [20] }).toBe(false);
  await expect.poll(isAnyLive).toBe(true);
  await expect(isOpenElsewhere(page)).toBeVisible();
  await seePage(other, 'app');
});

test('a log-out in one window logs the member out in the other', async ({ app }) => {
  const { page } = app;
  await app.open('app', { as: 'active-member' });
  await seePage(page, 'app');
  const other = await openWindow(page);
  await seePage(other, 'app');
  await addDraft(other, 'waiting');
  await other.evaluate(() => window.app.actions.purge());
  await useHere(page).click();
  await seePage(page, 'loginSplash');
  await app.open('login', {});
  await signIn(app);
  await seePage(page, 'app');
  expect(await drafts(page)).toEqual(['waiting']);
});

test('a window that hangs loses its place, and saves nothing afterwards', async ({ app }) => {
  const { page } = app;
  await app.open('app', { as: 'active-member' });
  await seePage(page, 'app');
  const hanging = page.evaluate(() => {
    const end = performance.now() + 4_000;
    while (performance.now() < end) continue;
    window.app.actions.setProxy({ host: 'too', port: 'late' });
    window.app.actions.purge();
  });
  const other = await openWindow(page);
  await seePage(other, 'app');
  await addDraft(other, 'new');
  await hanging.catch(() => {}); // the page may reload first
  await expect(isOpenElsewhere(page)).toBeVisible();
  await other.reload();
  await seePage(other, 'app');
  expect(await drafts(other)).toEqual(['new']);
  expect(await other.evaluate(() => window.app.getState().proxyHost)).toBeUndefined();
});

test('a window steps back even if the server is slow', async ({ app }) => {
  const { page } = app;
  await app.open('app', { as: 'active-member' });
  await seePage(page, 'app');
  await delayHome(page);
  const other = await openWindow(page);
  await seePage(other, 'app');
  await expect(isOpenElsewhere(page)).toBeVisible();
});

test('a window with text that isn’t saved is only taken over if the member agrees', async ({
  app,
}) => {
  const { page } = app;
  await app.open('login', {});
  await app.field('Email').fill('active-member@wexal.test');
  const other = await openWindow(page);
  await expect(isBusyElsewhere(other)).toBeVisible();
  await expect(app.field('Email')).toHaveValue('active-member@wexal.test');
  await app.field('Email').fill('');
  await other.reload();
  await expect(isOpenElsewhere(page)).toBeVisible();
});

test('a window with a new photo is only taken over if the member agrees', async ({ app }) => {
  const { page } = app;
  const takePhoto = async (tab: Page) => {
    await seePage(tab, 'app');
    await tab.evaluate(() => window.app.goTo('shareSelfie', { extra: [{ photo: new Blob() }] }));
    await expect(tab.getByRole('button', { name: 'Save Image' })).toBeVisible();
  };
  await app.open('app', { as: 'active-member' });
  await takePhoto(page);
  const other = await openWindow(page);
  await expect(isBusyElsewhere(other)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save Image' })).toBeVisible();

  await useHere(other).click();
  await expect(isOpenElsewhere(page)).toBeVisible();
  await takePhoto(other);
  await useHere(page).click();
  await expect(isBusyElsewhere(page)).toBeVisible();
  await expect(other.getByRole('button', { name: 'Save Image' })).toBeVisible();
});

test('a page that the browser loads in advance leaves the live window alone until it is shown', async ({
  app,
}) => {
  const { page } = app;
  await app.open('login', {});
  await app.field('Email').fill('active-member@wexal.test');
  const other = await page.context().newPage();
  await other.clock.install();
  // Chrome hides such a page, and its locks don't respond.
  await other.addInitScript(() => {
    Object.defineProperty(document, 'hidden', { value: true, configurable: true });
    const shown = new Promise((resolve) =>
      document.addEventListener('visibilitychange', resolve, { once: true }),
    );
    for (const name of ['query', 'request'] as const) {
      const original = LockManager.prototype[name];
      Reflect.set(LockManager.prototype, name, async function (this: LockManager, ...given: []) {
        await shown;
        return Reflect.apply(original, this, given);
      });
    }
  });
  await other.goto('/app');
  for (let second = 0; second < 10; second++) await other.clock.runFor(1_000);
  await setHidden(other, false);
  await expect(isBusyElsewhere(other)).toBeVisible();
  await expect(app.field('Email')).toHaveValue('active-member@wexal.test');
});

test('a hidden window leaves a visible one alone that opens at the same time', async ({ app }) => {
  const { page } = app;
  const hidden = await page.context().newPage();
  await hidden.addInitScript(() => {
    Object.defineProperty(document, 'hidden', { value: true, configurable: true });
    const request = navigator.locks.request.bind(navigator.locks);
    Reflect.set(navigator.locks, 'request', async (...given: Parameters<typeof request>) => {
      await new Promise((resolve) => Reflect.set(window, 'continueRequest', resolve));
      return request(...given);
    });
  });
  await hidden.goto('/app');
  await hidden.waitForFunction('window.continueRequest'); // no other window is live yet
  await app.open('app', { as: 'active-member' });
  await seePage(page, 'app');
  const id = await livePageId(page);
  await hidden.evaluate('continueRequest()');
  expect(await livePageId(hidden)).toBe(id);
});

test.for<[how: string, breakLocks: () => void]>([
  ['are missing', () => Reflect.deleteProperty(Navigator.prototype, 'locks')],
  [
    'don’t respond',
    () => {
      LockManager.prototype.query = () => new Promise(() => {});
      LockManager.prototype.request = () => new Promise(() => {});
    },
  ],
])(
  'if the browser’s locks %s, the app starts, and each window can take over',
  async ([, breakLocks], { app }) => {
    const { page } = app;
    await page.context().addInitScript(breakLocks);
    await app.open('app', { as: 'active-member' });
    await seePage(page, 'app');
    await addDraft(page, 'first');
    const other = await openWindow(page);
    await seePage(other, 'app');
    await expect(isOpenElsewhere(page)).toBeVisible();
    await addDraft(other, 'second');
    await useHere(page).click();
    await seePage(page, 'app');
    await expect(isOpenElsewhere(other)).toBeVisible();
    await expect.poll(() => drafts(page).catch(() => {})).toEqual(['second', 'first']);
  },
);
