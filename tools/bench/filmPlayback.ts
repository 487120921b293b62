import type { Page } from 'playwright';
import { mobilityWorkoutIds } from '#models/catalogue/mobilityWorkoutIds.ts';
import { slowDown } from './machine.ts';
import type { Measure } from './measure.ts';
import type { OpenPhone } from './phone.ts';
import { metricsOf, setSlowness, signIn } from './phone.ts';

/** The id of a workout that needs no trainer. */
export const ON_THE_GO = mobilityWorkoutIds.ankleCalfAndShinRecovery;
export const PLAYER = '[data-testid=mobile-player-screen] video';

/** Starts the workout. Returns the URL of its playlist, and the time until the first frame. */
const startWorkout = (page: Page) =>
  page.evaluate(async (player) => {
    const find = () => document.querySelector(player);
    const start = [...document.querySelectorAll('button')].findLast(
      ({ textContent }) => textContent === 'Start Workout',
    );
    performance.clearResourceTimings(); // the browser only keeps 250 entries
    start!.click();
    while (!find()) await new Promise(requestAnimationFrame);
    await new Promise((ready) => find()!.addEventListener('loadeddata', ready, { once: true }));
    const shown = performance.now();
    const asked = performance
      .getEntriesByType('resource')
      .findLast(({ name }) => name.endsWith('.m3u8'))!;
    return { time: shown - asked.startTime, playlist: asked.name };
  }, PLAYER);

/**
 * Plays the first segment of the same video in a plain `<video>`. Returns the time until the first
 * frame.
 */
const showBareFilm = (page: Page, playlist: string, authorization: string) =>
  page.evaluate(
    async ([url, token]) => {
      const startedAt = performance.now();
      const load = (file: string) =>
        fetch(new URL(file, url), { headers: { authorization: token! }, cache: 'reload' });
      const list = await (await load(url!)).text();
      const video = document.createElement('video');
      document.body.append(video); // without a reference, the browser may delete the video before its first frame
      const source = new MediaSource();
      video.src = URL.createObjectURL(source);
      const shown = new Promise((ready) => video.addEventListener('loadeddata', ready));
      await new Promise((open) => source.addEventListener('sourceopen', open, { once: true }));
      const buffer = source.addSourceBuffer('video/mp4; codecs="avc1.4d401f, mp4a.40.2"');
      const first = list.split('\n').find((line) => line.endsWith('.m4s'))!;
      for (const piece of await Promise.all(['init.mp4', first].map(load))) {
        buffer.appendBuffer(await piece.arrayBuffer());
        await new Promise((end) => buffer.addEventListener('updateend', end, { once: true }));
      }
      await shown;
      return performance.now() - startedAt;
    },
    [playlist, authorization],
  );

const playFor = (page: Page, seconds: number, playbackRate: number) =>
  page.evaluate(
    async ({ player, seconds: wait, playbackRate: rate }) => {
      document.querySelector<HTMLVideoElement>(player)!.playbackRate = rate;
      await new Promise((end) => setTimeout(end, wait * 1_000));
    },
    { player: PLAYER, seconds, playbackRate },
  );

/** Opens the page of the workout, with everything that it loads. */
async function openWorkout(openPhone: OpenPhone, app: string): Promise<Page> {
  const page = await openPhone();
  await signIn(page, app);
  await page.goto(`${app}/app/workout-details/${ON_THE_GO}`);
  await page.getByRole('button', { name: 'Start Workout' }).waitFor();
  await page.waitForLoadState('networkidle');
  return page;
}

/** Measures the time until the first frame of a workout, compared with a plain `<video>`. */
export const measureFilmStart: Measure = async (openPhone, { app }) => {
  const page = await openWorkout(openPhone, app);
  const asked = page.waitForRequest(/\.m3u8$/);
  const { time, playlist } = await startWorkout(page);
  const { authorization = '' } = await (await asked).allHeaders();
  return { firstFrame: time / (await showBareFilm(page, playlist, authorization)) };
};

/**
 * Measures the share of time that scripts run during a workout, and the memory that is still in use
 * after 15 minutes.
 */
export const measureFilmPlayback: Measure = async (openPhone, { app }) => {
  const page = await openWorkout(openPhone, app);
  await startWorkout(page);
  const { client, metric } = await metricsOf(page);
  const memory = async () => {
    await client.send('HeapProfiler.collectGarbage');
    return metric('JSHeapUsedSize');
  };
  const slowed = await slowDown(page);
  const before = await metric('ScriptDuration');
  await playFor(page, 20, 1);
  const scripts = ((await metric('ScriptDuration')) - before) / 20;

  await setSlowness(slowed, 1);
  await playFor(page, 5, 16); // fills the video buffer completely
  const used = await memory();
  await playFor(page, 60, 16);
  const leftOver = (await memory()) - used;
  return {
    scripts: 100 * scripts,
    leftOver: leftOver / 1_048_576,
  };
};
