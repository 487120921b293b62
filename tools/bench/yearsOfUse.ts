import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright';
import { ON_THE_GO, PLAYER } from './filmPlayback.ts';
import { waitForHome } from './homeDrawing.ts';
import type { Measure } from './measure.ts';
import { median } from './measure.ts';
import { metricsOf, signIn } from './phone.ts';

/** As many as the phone keeps. */
const SUMMARIES = 20;
const VISITS = 15;
const PATIENCE = 10_000;

/** Looks at one past workout after the other, each with all that a heart-rate monitor has told. */
async function openSummaries(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Activity' }).click();
  await page.getByTestId('e2e:only_you_button').click();
  const workouts = page.locator('#tab-activity li li button');
  const usual = workouts.filter({ hasNotText: /Baseline/ }); // others have no heart rates
  for (let at = 0; at < SUMMARIES; at++) {
    const answer = page.waitForResponse(/\/heart-rates$/);
    await usual.nth(at).click();
    const isKnown = (await answer).ok(); // not every workout was done with a monitor
    if (isKnown) await page.getByRole('figure', { name: 'Heart Rate' }).waitFor();
    await page.goBack();
  }
}

/** When the page shows the day, of which no cloud can tell: never, if the phone has not kept it. */
async function startAlone(page: Page, app: string): Promise<number> {
  await page.context().setOffline(true);
  await page.goto(`${app}/app`, { waitUntil: 'commit' });
  const time = await Promise.race([waitForHome(page), setTimeout(PATIENCE, Infinity)]);
  await page.context().setOffline(false);
  return time;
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
  const { metric } = await metricsOf(page);
  await page.goBack();
  const before = await metric('TaskDuration');
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(5_000);
  return (await metric('TaskDuration')) - before;
}

/** A member of five years, who has looked at many a past workout, against one who has just joined. */
export const measureYearsOfUse: Measure = async (openPhone, { app }) => {
  const still = { reducedMotion: 'reduce' } as const; // nobody waits for pages to slide in
  const phones = [await openPhone(still), await openPhone(still)] as const;
  const [old, fresh] = phones;
  await signIn(old, app, 'veteran-member');
  await signIn(fresh, app, 'new-member');
  await openSummaries(old);
  await old.waitForTimeout(5_000); // all is saved

  const ratios: number[] = [];
  for (let visit = 0; visit < VISITS; visit++)
    ratios.push((await startAlone(old, app)) / (await startAlone(fresh, app)));

  await Promise.all(phones.map((page) => train(page, app)));
  return { start: median(ratios), workout: (await endWorkout(old)) / (await endWorkout(fresh)) };
};
