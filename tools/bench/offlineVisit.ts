import { setTimeout } from 'node:timers/promises';
import type { Measure } from './measure.ts';
import type { OpenPhone } from './phone.ts';
import { fillInSignIn } from './phone.ts';
import { openSlowLine } from './slowLine.ts';

/**
 * Signs in as a new member on a slow connection, closes the app after `seconds`, and returns true
 * if it then starts offline.
 */
async function startsAfter(seconds: number, openPhone: OpenPhone, app: string): Promise<boolean> {
  const line = await openSlowLine(app);
  const page = await openPhone();
  const end = setTimeout(seconds * 1_000);
  const visit = async () => {
    await fillInSignIn(page, line.origin);
    await page.getByRole('button', { name: 'Next' }).click();
  };
  await Promise.race([visit().catch(() => {}), end]);
  await end;
  await page.close({ runBeforeUnload: true });
  line.cut();

  const later = await page.context().newPage();
  const home = later.locator('[data-page=app]');
  const isThere = await later
    .goto(`${line.origin}/app`)
    .then(() => home.waitFor({ timeout: 5_000 }))
    .then(
      () => true,
      () => false,
    );
  await page.context().close();
  return isThere;
}

/** Finds the shortest first visit after which the app starts without a connection. */
export const measureOfflineVisit: Measure = async (openPhone, { app }) => {
  let [tooShort, seconds] = [0, 64];
  while (seconds - tooShort > 1) {
    const middle = (tooShort + seconds) >> 1;
    if (await startsAfter(middle, openPhone, app)) seconds = middle;
    else tooShort = middle;
  }
  return { seconds };
};
