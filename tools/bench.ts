import { resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser, Response } from 'playwright';
import { chromium } from 'playwright';
import { build } from 'vite';
import type { ChartFrames } from './bench/chartFrames.ts';
import { measureChartFrames } from './bench/chartFrames.ts';
import type { DetailsOpening } from './bench/detailsOpening.ts';
import { measureDetailsOpening } from './bench/detailsOpening.ts';
import { longestDraftFrame } from './bench/draftFrames.ts';
import type { FilmPlayback } from './bench/filmPlayback.ts';
import { measureFilmPlayback } from './bench/filmPlayback.ts';
import type { FilterResults } from './bench/filterResults.ts';
import { measureFilterResults } from './bench/filterResults.ts';
import { measureHomeDrawing } from './bench/homeDrawing.ts';
import { measureHomeLoad } from './bench/homeLoad.ts';
import { longestRankFrame } from './bench/rankFrames.ts';
import { longestStoryFrame } from './bench/storyFrames.ts';
import { longestWheelFrame } from './bench/wheelFrames.ts';
import { chromiumArgs, chromiumPath } from './chromium.ts';
import { serveBuiltApp } from './serveBuiltApp.ts';

const RUNS = 31;
const pages = resolve('tools/bench/pages');
const folder = resolve('node_modules/.cache/bench');

/** Builds as `npm start` does, and serves what was built. */
async function serve(name: string, root: string, inputs?: readonly string[]): Promise<string> {
  const outDir = `${folder}/${name}`;
  const input = inputs?.map((page) => `${root}/${page}.html`);
  await build({
    root,
    logLevel: 'warn',
    build: { outDir, emptyOutDir: true, ...(input && { rolldownOptions: { input } }) },
  });
  return (await serveBuiltApp(outDir)).origin;
}

async function figuresOf(browser: Browser, address: string): Promise<Record<string, number>> {
  const page = await browser.newPage({
    viewport: { width: 412, height: 800 },
    deviceScaleFactor: 2,
  });
  page.on('pageerror', (error) => console.error(error));
  await page.goto(address);
  const ready = () => (window as { figures?: object }).figures;
  const figures = await page.waitForFunction(ready, undefined, { timeout: 0 });
  const values = (await figures.jsonValue()) as Record<string, number>;
  await page.close();
  return values;
}

/** How long a first visitor waits for the page's first field, and the compressed size of the scripts by then. */
async function timeToField(browser: Browser, address: string) {
  const context = await browser.newContext();
  const page = await context.newPage();
  const answers = new Map<string, Response>();
  page.on('response', (answer) => answers.set(answer.url(), answer));
  await page.goto(address, { waitUntil: 'commit' });
  const { time, loaded } = await page.evaluate(async () => {
    // At once, not with the next drawing: 16 ms are a quarter of the whole.
    const time = await new Promise<number>((resolve) => {
      const look = () => document.querySelector('input:enabled') && resolve(performance.now());
      new MutationObserver(look).observe(document, { childList: true, subtree: true });
      look();
    });
    return { time, loaded: performance.getEntriesByType('resource').map(({ name }) => name) };
  });
  let scripts = 0;
  for (const url of loaded.filter((name) => name.endsWith('.js')))
    scripts += gzipSync(await answers.get(url)!.body()).length;
  await context.close();
  return { time, scripts };
}

const median = (values: readonly number[]): number =>
  values.toSorted((one, other) => one - other)[values.length >> 1]!;

const print = (what: string, figure: string, wanted: string): void =>
  console.log(`${what.padEnd(62)} ${figure.padStart(10)}   wanted: ${wanted}`);

const bench = await serve('pages', pages, [
  'charts',
  'draft',
  'events',
  'pictures',
  'read',
  'save',
  'store',
  'wheels',
]);
const blank = await serve('blank', pages, ['blank']); // by itself, or it would come in several files
const app = await serve('app', resolve('.'));
const browser = await chromium.launch({ executablePath: await chromiumPath(), args: chromiumArgs });

for (const [what, page] of [
  ['workouts', 'read.html'],
  ['past workouts, with performed sets', 'read.html#histories'],
] as const) {
  const { parse, read } = await figuresOf(browser, `${bench}/${page}`);
  print(`reading 1,000 ${what}, against JSON.parse`, (read! / parse!).toFixed(2), 'at most 3');
}

const { action, redraws } = await figuresOf(browser, `${bench}/store.html`);
print(
  'an action on a state of 5 MB, to the last of 100 selectors',
  `${action!.toFixed(4)} ms`,
  'under 0.05 ms',
);
print('components redrawn that do not read the changed field', String(redraws), '0');

const saves: Record<string, number>[] = [];
for (let run = 0; run < 5; run++) saves.push(await figuresOf(browser, `${bench}/save.html`));
for (const [name, what, wanted] of [
  ['small', 'saving a state of 5 MB holds the page, after a small change', 'under 1 ms'],
  ['list', 'the same after a change in a list of 2 MB', 'under 50 ms'],
  ['first', 'the same as the first save after a start', 'under 50 ms'],
] as const)
  print(what, `${median(saves.map((save) => save[name]!)).toFixed(1)} ms`, wanted);

const { event } = await figuresOf(browser, `${bench}/events.html`);
print('logging an analytics event', `${event!.toFixed(4)} ms`, 'under 0.05 ms');

const pictures = await figuresOf(browser, `${bench}/pictures.html`);
print(
  'the longest frame while a list of 1,000 pictures scrolls',
  `${pictures['frame']!.toFixed(0)} ms`,
  'at most 34 ms',
);
print('pictures that a second visit waits for', String(pictures['missing']), '0');
print(
  'object URLs left over after the way there and back',
  String(pictures['leaked']),
  'at most 0',
);

const { columns, line } = await figuresOf(browser, `${bench}/charts.html`);
print('finding the places of 2,000 columns of a chart', `${columns!.toFixed(2)} ms`, 'under 2 ms');
print('the same for the points of a line', `${line!.toFixed(2)} ms`, 'under 2 ms');
const frames: ChartFrames[] = [];
for (let run = 0; run < 5; run++)
  frames.push(await measureChartFrames(browser, `${bench}/charts.html`));
for (const [how, what] of [
  ['scrolling', 'longest frame as a finger scrolls them, at a quarter of the speed'],
  ['scrubbing', 'the same as it reads the points of the line'],
] as const)
  print(what, `${median(frames.map((run) => run[how])).toFixed(0)} ms`, 'at most 34 ms');

const wheelFrames: number[] = [];
for (let run = 0; run < 5; run++)
  wheelFrames.push(await longestWheelFrame(browser, `${bench}/wheels.html`));
print(
  'the same as it flings a wheel that a form follows',
  `${median(wheelFrames).toFixed(0)} ms`,
  'at most 34 ms',
);

const draftFrames: number[] = [];
for (let run = 0; run < 5; run++)
  draftFrames.push(await longestDraftFrame(browser, `${bench}/draft.html`));
print(
  'the same as it drags a movement of a workout of 100',
  `${median(draftFrames).toFixed(0)} ms`,
  'at most 34 ms',
);

const openings: DetailsOpening[] = [];
for (let run = 0; run < 5; run++) openings.push(await measureDetailsOpening(browser, app));
print(
  'from the tap on a known workout to its page, at a quarter of the speed',
  `${median(openings.map(({ time }) => time)).toFixed(0)} ms`,
  'under 100 ms',
);
print(
  'longest frame as the workouts of a program are swiped through',
  `${median(openings.map(({ frame }) => frame)).toFixed(0)} ms`,
  'at most 34 ms',
);

const films: FilmPlayback[] = [];
for (let run = 0; run < 3; run++) films.push(await measureFilmPlayback(browser, app));
print(
  'the first frame of a workout, against a bare `<video>`',
  median(films.map(({ firstFrame }) => firstFrame)).toFixed(2),
  'at most 1.5',
);
print(
  'time that scripts take while it plays, at a quarter of the speed',
  `${(100 * median(films.map(({ scripts: share }) => share))).toFixed(1)} %`,
  'under 5 %',
);
print(
  'memory that a quarter of an hour of it leaves behind',
  `${(median(films.map(({ leftOver }) => leftOver)) / 1_048_576).toFixed(1)} MB`,
  'at most 1 MB',
);

const results: FilterResults[] = [];
for (let run = 0; run < 5; run++) results.push(await measureFilterResults(browser, app));
print(
  'from the cloud’s answer to the filtered workouts',
  `${median(results.map(({ delay }) => delay)).toFixed(0)} ms`,
  'under 100 ms',
);
print(
  'longest frame as a thousand of them scroll, at a quarter of the speed',
  `${median(results.map(({ frame }) => frame)).toFixed(0)} ms`,
  'at most 34 ms',
);

const rankFrames: number[] = [];
for (let run = 0; run < 3; run++) rankFrames.push(await longestRankFrame(browser, app));
print(
  'longest frame as a finger goes through 500 ranks of a leaderboard',
  `${median(rankFrames).toFixed(0)} ms`,
  'at most 34 ms',
);

const storyFrames: number[] = [];
for (let run = 0; run < 3; run++) storyFrames.push(await longestStoryFrame(browser, app));
print(
  'longest frame of the year in review, from its first page to its last',
  `${median(storyFrames).toFixed(0)} ms`,
  'at most 34 ms',
);

const blankTimes: number[] = [];
const formTimes: number[] = [];
let scripts = 0;
for (let run = 0; run < RUNS; run++) {
  blankTimes.push((await timeToField(browser, `${blank}/blank.html`)).time);
  const form = await timeToField(browser, `${app}/login-splash/login`);
  formTimes.push(form.time);
  scripts = form.scripts;
}
print(
  'time to the sign-in form, against a blank page',
  (median(formTimes) / median(blankTimes)).toFixed(2),
  'at most 1.5',
);
print('scripts before sign-in, compressed', `${(scripts / 1_024).toFixed(0)} KB`, 'at most 110 KB');

const homeTimes: number[] = [];
const homeHolds: number[] = [];
for (let run = 0; run < RUNS; run++) {
  const home = await measureHomeLoad(browser, app);
  homeTimes.push(home.time);
  homeHolds.push(home.longTasks);
}
print('the whole load of the home tab', `${median(homeTimes).toFixed(0)} ms`, 'at most 1000 ms');
print('tasks of more than 50 ms meanwhile', String(median(homeHolds)), '0');

const home = await measureHomeDrawing(browser, app, RUNS);
print(
  'coming back to the home tab, against a blank page',
  (median(home.times) / median(blankTimes)).toFixed(2),
  'at most 4',
);
print(
  'longest frame as a finger scrolls through it, at a quarter of the speed',
  `${home.frame.toFixed(0)} ms`,
  'at most 34 ms',
);
process.exit();
