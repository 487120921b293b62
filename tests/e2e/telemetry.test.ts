import type { Page } from 'playwright';
import { endpoints } from '#api/endpoints.ts';
import { receivedEvents } from '../../mock-server/handlers/telemetry.ts';
import type { MockServer } from '../../mock-server/mockServer.ts';
import type {} from '../../src/app/startup/developer.ts';
import { expect, seePage, signIn, test } from './app.ts';

const openTab = (page: Page, name: string) =>
  page.getByRole('navigation').getByRole('button', { name }).click();

/** Returns the tabs in the analytics events that the server has received, except Home. */
const countedTabs = ({ db }: MockServer) =>
  receivedEvents(db)
    .filter(({ name }) => name === 'Screen Viewed')
    .map(({ properties }) => properties?.get('screenTitle') ?? '')
    .filter((title) => title !== 'Home')
    .toSorted();

async function kill(page: Page): Promise<void> {
  const killer = await page.context().newCDPSession(page);
  const killed = page.waitForEvent('crash');
  killer.send('Page.crash').catch(() => {});
  await killed;
  await page.close();
}

test('each event is counted once, although a page crashes, the server fails and another page continues', async ({
  app,
  mockServer,
}) => {
  const { page } = app;
  const context = page.context();
  const { clock } = context;
  await clock.install();
  await app.open('app', { as: 'active-member' });
  await openTab(page, 'Explore');
  await clock.runFor(1_000);
  await kill(page); // the event is saved, but not sent

  const tabs = [await context.newPage(), await context.newPage()] as const;
  // The first tab is never idle, so it saves its events only when the second one replaces it.
  await tabs[0].addInitScript(() => (window.requestIdleCallback = () => 0));
  for (const [index, tab] of tabs.entries()) {
    await tab.goto('/app');
    await openTab(tab, ['Activity', 'Settings'][index]!);
  }
  mockServer.fail(endpoints.interactionLogs, 413);
  mockServer.slow(endpoints.interactionLogs, 300); // lets the other tab send at the same time
  const everything = ['Activity', 'Explore', 'Settings'];
  const countLater = async () => {
    await clock.runFor(30_000);
    return countedTabs(mockServer);
  };
  await expect.poll(countLater).toEqual(everything);
  await clock.runFor(300_000);
  expect(countedTabs(mockServer)).toEqual(everything);
  const batches = mockServer
    .requests(endpoints.interactionLogs)
    .map(({ headers }) => headers.get('Batch-Id'));
  expect(batches).toHaveLength(new Set(batches).size + 1); // only the rejected one was sent twice
});

test('a feature flag takes effect in the open app', async ({ app }) => {
  const { page } = app;
  const setMaintenance = async (value: string) => {
    await page.request.post(`/cloud/outside/flags/server_maintenance_active/${value}`);
    await page.clock.runFor(5_000);
  };
  await page.clock.install();
  await app.open('app', { as: 'active-member' });
  await seePage(page, 'app');
  await setMaintenance('on');
  await seePage(page, 'systemMaintenance');
  await setMaintenance('off');
  await seePage(page, 'app');
});

test('a notification that is tapped before sign-in opens after it', async ({ app }) => {
  const { page } = app;
  await app.open('loginSplash', {});
  await seePage(page, 'loginSplash');
  const payload = { type: 'movementHistoryNotification', movementId: 'bench press/1' };
  await page.evaluate((payload) => window.app.tapNotification(payload), payload);
  await expect(page).toHaveURL('/login-splash');

  await page.evaluate(() => window.app.goTo('login', {}));
  await signIn(app);
  await expect(page).toHaveURL(/\/movement-total-history\/bench%20press%2F1\?/);
  await page.goBack();
  await expect(page.locator('nav [aria-current]')).toHaveText('Explore');
});
