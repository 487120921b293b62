import { mkdirSync, rmSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from 'playwright';
import { build } from 'vite';
import { chromiumArgs, chromiumPath } from './chromium.ts';
import { serveBuiltApp } from './serveBuiltApp.ts';

const USAGE = `npm run shot -- ADDRESS [options]   a phone-sized picture of a page, in shots/
  npm run shot -- /app --as active-member --dark
  --as MEMBER    signed in as this sample member
  --dark         with the dark theme
  --tap TEXT     taps the button or text of this name first; may be repeated
  --scroll TEXT  scrolls there last
  --name FILE    the picture's name; else made of the address
  --offline      without a connection, once the page is there`;

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    dark: { type: 'boolean', default: false },
    tap: { type: 'string', multiple: true, default: [] },
    scroll: { type: 'string' },
    name: { type: 'string' },
    offline: { type: 'boolean', default: false },
  },
});
const [address] = positionals;
if (address === undefined) {
  console.log(USAGE);
  process.exit(2);
}

const outDir = `node_modules/.cache/shot-${process.pid}`;
process.on('exit', () => rmSync(outDir, { recursive: true, force: true }));
// With the development version of React, as the module runner wants it, and so with its warnings.
await build({
  mode: 'test',
  logLevel: 'error',
  build: {
    outDir,
    minify: false,
    rolldownOptions: { input: ['index.html', 'tests/gallery/index.html'] },
  },
});
const { origin } = await serveBuiltApp(outDir);
const url = new URL(address, origin);
if (values.as !== undefined) url.searchParams.set('as', values.as);

const browser = await chromium.launch({ executablePath: await chromiumPath(), args: chromiumArgs });
const context = await browser.newContext({
  viewport: { width: 412, height: 915 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
  colorScheme: values.dark ? 'dark' : 'light',
});
const page = await context.newPage();
page.on('pageerror', (error) => console.error(`page error: ${String(error)}`));
page.on('console', (line) => {
  const isToldBelow = line.text().startsWith('Failed to load resource');
  if (line.type() === 'error' && !isToldBelow) console.error(`console: ${line.text()}`);
});
page.on(
  'response',
  (answer) => answer.status() >= 400 && console.error(answer.status(), answer.url()),
);
await page.goto(url.href);
await page.locator('.launch').waitFor({ state: 'detached' });
await page.waitForLoadState('networkidle', { timeout: 5_000 }).catch(() => {}); // some pages never rest
if (values.offline) await context.setOffline(true);
for (const name of values.tap) {
  const reachable = page.locator(':not([inert] *)');
  const target = page.getByRole('button', { name }).or(page.getByText(name)).and(reachable).first();
  await target.click();
  await page.waitForTimeout(700); // an animation may follow
}

if (values.scroll !== undefined)
  await page.getByText(values.scroll).first().scrollIntoViewIfNeeded();

mkdirSync('shots', { recursive: true });
const name = values.name ?? (address.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'start');
const file = `shots/${name}${values.dark ? '-dark' : ''}.png`;
await page.screenshot({ path: file });
console.log(file);
process.exit();
