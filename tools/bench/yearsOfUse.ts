import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright';
import { ON_THE_GO, PLAYER } from './filmPlayback.ts';
import { waitForHome } from './homeDrawing.ts';
import type { Measure } from './measure.ts';
import { median } from './median.ts';
import { busyTime, signIn } from './phone.ts';

/** Number of opened summaries. With much more, the phone would have no room for other data. */
const SUMMARIES = 300;
const VISITS = 15;
const TIMEOUT_MS = 10_000;

/** Opens past workouts one after the other, each with its heart rates. */
async function openSummaries(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Activity' }).click();
  await page.getByTestId('e2e:only_you_button').click();
  // Skip the latest workout, which has further buttons for its reactions.
  const workouts = page.locator('#tab-activity li li > button');
  const usual = workouts.filter({ hasNotText: /Baseline/ }); // baselines have no heart rates
  for (let index = 0; index < SUMMARIES; index++) {
    const answer = page.waitForResponse(/\/heart-rates$/);
    await usual.nth(index).click();
    const isKnown = (await answer).ok(); // not every workout was recorded with a heart-rate monitor
    if (isKnown) await page.getByRole('figure', { name: 'Heart Rate' }).waitFor();
    await page.goBack();
  }
}

/**
 * Returns the time until the home tab shows the current day. Infinite if it isn't saved on the
 * phone.
 */
async function start(page: Page, app: string): Promise<number> {
  await page.goto('about:blank'); // a plain reload would first render the tab that was open
  await page.goto(`${app}/app`, { waitUntil: 'commit' });
  return Promise.race([waitForHome(page), setTimeout(TIMEOUT_MS, Infinity)]);
}

/** Starts a workout and waits for a minute. Shorter workouts aren't saved. */
async function train(page: Page, app: string): Promise<void> {
  await page.goto(`${app}/app/workout-details/${ON_THE_GO}`);
  await page.getByRole('button', { name: 'Start Workout' }).click();
  await page.locator(PLAYER).waitFor();
  await page.waitForTimeout(65_000);
}

/**
 * Returns the CPU time of the page from the end of a workout until it is sent and saved, in
 * milliseconds.
 */
async function endWorkout(page: Page): Promise<number> {
  await page.goBack();
  return busyTime(page, async () => {
    await page.getByRole('button', { name: 'Yes' }).click();
    await page.waitForLoadState('networkidle');
    await page.waitForTimeout(5_000);
  });
}

/** Compares a member who has opened hundreds of workouts in five years with a new one. */
export const measureYearsOfUse: Measure = async (openPhone, { app }) => {
  const still = { reducedMotion: 'reduce' } as const; // skip the page transitions
  const phones = [await openPhone(still), await openPhone(still)] as const;
  const [old, fresh] = phones;
  await signIn(old, app, 'veteran-member');
  await signIn(fresh, app, 'new-member');
  await openSummaries(old);
  await old.waitForTimeout(5_000); // wait until the state is saved

  const setOffline = (isOffline: boolean) =>
    Promise.all(phones.map((page) => page.context().setOffline(isOffline)));
  await setOffline(true); // otherwise the server would replace data that the phone has lost
  const ratios: number[] = [];
  for (let visit = 0; visit < VISITS; visit++)
    ratios.push((await start(old, app)) / (await start(fresh, app)));
  await setOffline(false);

  await Promise.all(phones.map((page) => train(page, app)));
  return { start: median(ratios), workout: (await endWorkout(old)) / (await endWorkout(fresh)) };
};
