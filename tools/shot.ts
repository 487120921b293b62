/*
 * Turns the command line into screenshot sheets. It reads the options, then prepares the built app
 * and the browser side by side, and finally photographs each combination of path and member at the
 * same time. These runs share one server and one browser, but each has its own browser context and
 * writes its own sheet.
 */
import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from 'playwright';
import { chromiumArgs, chromiumPath } from './chromium.ts';
import { buildOnce } from './screenshots/buildOnce.ts';
import type { Look, Step, Subject } from './screenshots/photograph.ts';
import { photograph } from './screenshots/photograph.ts';
import { drawSheet } from './screenshots/sheet.ts';
import { serveBuiltApp } from './serveBuiltApp.ts';

const USAGE = `npm run shot -- PATH... [options]   saves screenshots of pages in shots/
  npm run shot -- /app /app/account-settings --as active-member --as new-member
Each image shows a page in light and dark, 390 and 320 px wide, and with large text.

  --as MEMBER        signs in as this sample member; can be repeated
  --tap TEXT         taps the button or text with this name first
  --type LABEL=TEXT  fills in a field first
  --scroll TEXT      scrolls to this text first; these three can be repeated, and run in order
  --offline          disconnects after the page has loaded
  --failing          opens the page while the server fails, after a visit to the home tab
  --wide             adds a laptop screen
  --close            takes a single screenshot at twice the size; add --dark for the dark theme
  --name NAME        prefix for the file names, to keep earlier screenshots`;

/**
 * The values are grouped by option, which loses the order between different options. The tokens
 * keep it.
 */
const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    as: { type: 'string', multiple: true },
    tap: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    scroll: { type: 'string', multiple: true },
    offline: { type: 'boolean', default: false },
    failing: { type: 'boolean', default: false },
    wide: { type: 'boolean', default: false },
    close: { type: 'boolean', default: false },
    dark: { type: 'boolean', default: false },
    name: { type: 'string' },
    help: { type: 'boolean', default: false },
  },
});
if (values.help || positionals.length === 0) {
  console.log(USAGE);
  // Asking for help is a success, but a missing path is a usage error.
  process.exit(values.help ? 0 : 2);
}

const light: Look = { name: 'light', width: 390, height: 844 };
const dark: Look = { ...light, name: 'dark', dark: true };
const small: Look = { name: 'dark, 320 px', width: 320, height: 568, dark: true };
/**
 * Based on the small look, which is dark, so the light theme must be set again.
 */
const largeText: Look = { ...small, name: 'text 200 %, 320 px', dark: false, textScale: 2 };
const laptop: Look = { name: 'laptop', width: 1280, height: 800 };

function looks(): readonly Look[] {
  if (values.close) return [values.dark ? dark : light];
  return [light, dark, small, largeText, ...(values.wide ? [laptop] : [])];
}

const isStep = (name: string): name is Step[0] => ['tap', 'type', 'scroll'].includes(name);
/**
 * "--tap Menu --type Name=Ann --tap Save" gives three steps in exactly this order, although the
 * taps share one option.
 */
const steps = tokens.flatMap((token): readonly Step[] =>
  token.kind === 'option' && isStep(token.name) ? [[token.name, token.value!]] : [],
);

mkdirSync('shots', { recursive: true });
const [{ origin }, browser] = await Promise.all([
  buildOnce().then((builtApp) => serveBuiltApp(builtApp)),
  chromiumPath().then((executablePath) => chromium.launch({ executablePath, args: chromiumArgs })),
]);

/**
 * A context per subject keeps sign-ins, the offline state and failing requests from affecting runs
 * at the same time. The base address lets subjects use paths such as "/app".
 */
async function shoot(subject: Subject): Promise<void> {
  const context = await browser.newContext({
    baseURL: origin,
    deviceScaleFactor: values.close ? 2 : 1,
    isMobile: true,
    hasTouch: true,
    serviceWorkers: 'block',
  });
  const pictures = await photograph(context, subject, looks());
  // Without a member, this ends in a space, which the file name drops again.
  const title = [subject.url, subject.member].join(' ');
  // A close-up includes its theme, so the light and dark ones don't overwrite each other.
  const name = [values.name, title, values.close && pictures[0]!.look.name]
    .filter(Boolean)
    .join(' ');
  // "/app/account-settings active-member" becomes "shots/app-account-settings-active-member.png".
  // The leading slash turns into a hyphen, which the second replacement removes.
  const file = `shots/${name.replace(/\W+/g, '-').replace(/^-|-$/g, '')}.png`;
  await drawSheet(context, title, pictures, file);
  await context.close();
  const pending = pictures.find((picture) => picture.pending !== undefined)?.pending;
  console.log(pending === undefined ? file : `${file} (was still waiting for ${pending})`);
}

/**
 * Without --as, the list holds one undefined member, so each path is still photographed once. Two
 * paths with two members give four sheets.
 */
const { offline: isOffline, failing: isFailing, as: members = [undefined] } = values;
await Promise.all(
  positionals.flatMap((url) =>
    members.map((member) => shoot({ url, member, steps, isOffline, isFailing })),
  ),
);
// The server and the browser are still open and would keep the process running.
process.exit();
