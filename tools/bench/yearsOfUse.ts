import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright';
import { ON_THE_GO, PLAYER } from './filmPlayback.ts';
import { waitForHome } from './homeDrawing.ts';
import type { Measure } from './measure.ts';
import { median } from './median.ts';
import { busyTime, signIn } from './phone.ts';

/** Were all of them saved, the phone would have no room for the rest. */
const SUMMARIES = 300;
const VISITS = 15;
const PATIENCE = 10_000;

/** Looks at one past workout after the other, each with all that a heart-rate monitor has told. */
async function openSummaries(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Activity' }).click();
  await page.getByTestId('e2e:only_you_button').click();
  const workouts = page.locator('#tab-activity li li button');
  // Others have no heart rates, and the buttons below the latest one no words.
  const usual = workouts.filter({ hasText: /\w/, hasNotText: /Baseline/ });
  for (let at = 0; at < SUMMARIES; at++) {
    const answer = page.waitForResponse(/\/heart-rates$/);
    await usual.nth(at).click();
    const isKnown = (await answer).ok(); // not every workout was done with a monitor
    if (isKnown) await page.getByRole('figure', { name: 'Heart Rate' }).waitFor();
    await page.goBack();
  }
}

/** When the page shows the day: never, if the phone has not kept it. */
async function start(page: Page, app: string): Promise<number> {
  await page.goto('about:blank'); // a reload would draw the tab first that was open
  await page.goto(`${app}/app`, { waitUntil: 'commit' });
  return Promise.race([waitForHome(page), setTimeout(PATIENCE, Infinity)]);
}

/** Trains for a minute: less is not kept. */
async function train(page: Page, app: string): Promise<void> {
  await page.goto(`${app}/app/workout-details/${ON_THE_GO}`);
  await page.getByRole('button', { name: 'Start Workout' }).click();
  await page.locator(PLAYER).waitFor();
  await page.waitForTimeout(65_000);
}

/** How busy the page is, in its own time, until the end of a workout has been told and saved everywhere. */
async function endWorkout(page: Page): Promise<number> {
  await page.goBack();
  return busyTime(page, async () => {
    await page.getByRole('button', { name: 'Yes' }).click();
    await page.waitForLoadState('networkidle');
    await page.waitForTimeout(5_000);
  });
}

/** A member of five years, who has looked at hundreds of workouts, against one who has just joined. */
export const measureYearsOfUse: Measure = async (openPhone, { app }) => {
  const still = { reducedMotion: 'reduce' } as const; // nobody waits for pages to slide in
  const phones = [await openPhone(still), await openPhone(still)] as const;
  const [old, fresh] = phones;
  await signIn(old, app, 'veteran-member');
  await signIn(fresh, app, 'new-member');
  await openSummaries(old);
  await old.waitForTimeout(5_000); // all is saved

  const setOffline = (isOffline: boolean) =>
    Promise.all(phones.map((page) => page.context().setOffline(isOffline)));
  await setOffline(true); // the cloud would bring what the phone has lost
  const ratios: number[] = [];
  for (let visit = 0; visit < VISITS; visit++)
    ratios.push((await start(old, app)) / (await start(fresh, app)));
  await setOffline(false);

  await Promise.all(phones.map((page) => train(page, app)));
  return { start: median(ratios), workout: (await endWorkout(old)) / (await endWorkout(fresh)) };
};
