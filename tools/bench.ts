import { resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Browser } from 'playwright';
import { chromium } from 'playwright';
import { build, preview } from 'vite';
import { createLocalCloud } from '../standin/localCloud.ts';
import { standIn } from '../standin/plugin.ts';
import { chromiumArgs, chromiumPath } from './chromium.ts';

// The module runner sets 'development', with which Vite would bundle React's development build.
process.env['NODE_ENV'] = 'production';
// As in `npm start`: without it, React's development version would be measured.
process.env['NODE_ENV'] = 'production';

const RUNS = 15;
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
  const server = await preview({
    configFile: false,
    plugins: [standIn(createLocalCloud())],
    build: { outDir },
    preview: { host: '127.0.0.1', port: 0 },
  });
  return server.resolvedUrls!.local[0]!;
}

async function figuresOf(browser: Browser, address: string): Promise<Record<string, number>> {
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(error));
  await page.goto(address);
  const figures = await page.waitForFunction(() => (window as { figures?: object }).figures);
  const values = (await figures.jsonValue()) as Record<string, number>;
  await page.close();
  return values;
}

/** How long a first visitor waits for the page's first field, and the scripts loaded by then. */
async function timeToField(browser: Browser, address: string) {
  const context = await browser.newContext();
  const page = await context.newPage();
  let bytes = 0;
  page.on('response', async (response) => {
    if (!response.url().endsWith('.js')) return;
    const script = await response.body().catch(() => ''); // came after the page was closed
    bytes += gzipSync(script).length;
  });
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.evaluate(
    () =>
      new Promise<number>((found) => {
        const look = () =>
          document.querySelector('input:enabled')
            ? found(performance.now())
            : requestAnimationFrame(look);
        look();
      }),
  );
  const scripts = bytes;
  await context.close();
  return { time, scripts };
}

const median = (values: readonly number[]): number =>
  values.toSorted((one, other) => one - other)[values.length >> 1]!;

const print = (what: string, figure: string, wanted: string): void =>
  console.log(`${what.padEnd(62)} ${figure.padStart(10)}   wanted: ${wanted}`);

const bench = await serve('pages', pages, ['blank', 'events', 'read', 'store']);
const app = await serve('app', resolve('.'));
const browser = await chromium.launch({ executablePath: await chromiumPath(), args: chromiumArgs });

const { parse, read } = await figuresOf(browser, `${bench}read.html`);
print('reading 1,000 workouts, against JSON.parse', (read! / parse!).toFixed(2), 'at most 3');

const { action, redraws } = await figuresOf(browser, `${bench}store.html`);
print(
  'an action on a state of 5 MB, to the last of 100 selectors',
  `${action!.toFixed(4)} ms`,
  'under 0.05 ms',
);
print('components redrawn that do not read the changed field', String(redraws), '0');

const { event } = await figuresOf(browser, `${bench}events.html`);
print('logging an analytics event', `${event!.toFixed(4)} ms`, 'under 0.05 ms');

const blankTimes: number[] = [];
const formTimes: number[] = [];
let scripts = 0;
for (let run = 0; run < RUNS; run++) {
  blankTimes.push((await timeToField(browser, `${bench}blank.html`)).time);
  const form = await timeToField(browser, `${app}login-splash/login`);
  formTimes.push(form.time);
  scripts = form.scripts;
}
print(
  'time to the sign-in form, against a blank page',
  (median(formTimes) / median(blankTimes)).toFixed(2),
  'at most 1.5',
);
print('scripts before sign-in, compressed', `${(scripts / 1_024).toFixed(0)} KB`, 'at most 110 KB');
process.exit();
