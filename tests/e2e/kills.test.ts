import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import type { Page } from 'playwright';
import { endpoints } from '#api/endpoints.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import { ON_THE_GO_WORKOUT } from '../../mock-server/data/catalogue/workouts.ts';
import type {} from '../../src/app/startup/developer.ts';
import { expect, seePage, test } from './app.ts';
import { startBrowser } from './startBrowser.ts';

const workout = `/app/workout-details/${ON_THE_GO_WORKOUT}`;

const videoOf = (page: Page) => page.getByTestId('mobile-player-screen').locator('video');
const positionOf = (page: Page) =>
  videoOf(page).evaluate((video: HTMLVideoElement) => video.currentTime);
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const question = (page: Page) => page.getByLabel('Ask Ruvi something');

/** A profile whose browser is killed at the end of each visit. */
function phoneThatDies(origin: string) {
  const profile = mkdtempSync(join(tmpdir(), 'wexal-'));
  return {
    async visit<T>(path: string, act: (page: Page) => Promise<T>): Promise<T> {
      const { page, kill } = await startBrowser(profile, origin + path);
      const result = await act(page);
      await kill();
      return result;
    },
    throwAway: () => rmSync(profile, { recursive: true }),
  };
}

test('a workout resumes where the browser was killed, twice in a row', async ({
  origin,
  mockServer,
}) => {
  const phone = phoneThatDies(origin);
  const playFor = async (page: Page, seconds: number) => {
    const from = await positionOf(page);
    await expect.poll(() => positionOf(page)).toBeGreaterThan(from + seconds);
  };
  const exercise = async (page: Page) => {
    await playFor(page, 6); // wait until the first position is saved
    await videoOf(page).evaluate((video: HTMLVideoElement) => (video.currentTime += 60));
    await playFor(page, 6);
    return positionOf(page);
  };
  const resume = async (page: Page, from: number) => {
    await tap(page, 'Continue');
    await expect.poll(() => positionOf(page)).toBeGreaterThan(from - 5);
    expect(await positionOf(page)).toBeLessThan(from + 5);
  };
  const first = await phone.visit(`${workout}?as=active-member`, async (page) => {
    await tap(page, 'Start Workout');
    await expect.poll(() => positionOf(page)).toBeGreaterThan(0);
    return exercise(page);
  });
  const second = await phone.visit('/app', async (page) => {
    await resume(page, first);
    return exercise(page);
  });
  await phone.visit('/app', (page) => resume(page, second));
  expect(mockServer.requests(endpoints.workoutActivitySkeleton)).toHaveLength(1);
  const sets = mockServer
    .requests(endpoints.workoutSetActivity)
    .map(({ body }) => WorkoutSetActivity.read(body))
    .map(({ setId, sideNumber = 0 }) => `${setId} ${sideNumber}`);
  expect(sets.length).toBeGreaterThan(0);
  expect(new Set(sets).size).toBe(sets.length);
  phone.throwAway();
});

test('a draft survives if the browser is killed a second later, but not a log-out', async ({
  origin,
}) => {
  const phone = phoneThatDies(origin);
  await phone.visit('/app/chatbot?as=active-member', async (page) => {
    await question(page).fill('My knee hurts');
    await page.evaluate(() => window.app.actions.changeDraftWorkout({ title: 'Leg Day' } as never));
    await setTimeout(1_000);
  });
  await phone.visit('/app/chatbot', async (page) => {
    await expect(question(page)).toHaveValue('My knee hurts');
    expect(await page.evaluate(() => window.app.getState().draftWorkout?.title)).toBe('Leg Day');
    await page.goto(`${origin}/app`);
    await tap(page, 'Settings');
    await tap(page, 'Log Out');
    await tap(page, 'Log In'); // waits until all data has been deleted
  });
  await phone.visit('/app/chatbot', async (page) => {
    await seePage(page, 'loginSplash');
    const { chatDrafts, draftWorkout } = await page.evaluate(() => window.app.getState());
    expect([chatDrafts, draftWorkout]).toEqual([undefined, undefined]);
  });
  phone.throwAway();
});
