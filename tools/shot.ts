import { mkdirSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { chromium } from 'playwright';
import { chromiumArgs, chromiumPath } from './chromium.ts';
import { serveBuiltApp } from './serveBuiltApp.ts';
import { buildOnce } from './shot/buildOnce.ts';
import type { Look, Step, Subject } from './shot/photograph.ts';
import { photograph } from './shot/photograph.ts';
import { drawSheet } from './shot/sheet.ts';

const USAGE = `npm run shot -- ADDRESS... [options]   pictures of pages, in shots/
  npm run shot -- /app /app/account-settings --as active-member --as new-member
A sheet for each page and member shows it light and dark, 390 and 320 px wide, and with large text.

  --as MEMBER        signed in as this sample member; may be repeated
  --tap TEXT         taps the button or text of this name first
  --type LABEL=TEXT  fills in a field first
  --scroll TEXT      scrolls there first; these three may be repeated, and happen in their order
  --offline          without a connection, once the page is there
  --failing          opened while the cloud fails, by somebody who has seen the home tab
  --wide             on a laptop, too
  --close            a single picture twice as large, with --dark in the dark theme
  --name NAME        begins the names of the files, so that earlier ones stay`;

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
  process.exit(values.help ? 0 : 2);
}

const light: Look = { name: 'light', width: 390, height: 844 };
const dark: Look = { ...light, name: 'dark', dark: true };
const small: Look = { name: 'dark, 320 px', width: 320, height: 568, dark: true };
const largeText: Look = { ...small, name: 'text 200 %, 320 px', dark: false, textScale: 2 };
const laptop: Look = { name: 'laptop', width: 1280, height: 800 };

function looks(): readonly Look[] {
  if (values.close) return [values.dark ? dark : light];
  return [light, dark, small, largeText, ...(values.wide ? [laptop] : [])];
}

const isStep = (name: string): name is Step[0] => ['tap', 'type', 'scroll'].includes(name);
const steps = tokens.flatMap((token): readonly Step[] =>
  token.kind === 'option' && isStep(token.name) ? [[token.name, token.value!]] : [],
);

mkdirSync('shots', { recursive: true });
const [{ origin }, browser] = await Promise.all([
  buildOnce().then((builtApp) => serveBuiltApp(builtApp)),
  chromiumPath().then((executablePath) => chromium.launch({ executablePath, args: chromiumArgs })),
]);

async function shoot(subject: Subject): Promise<void> {
  const context = await browser.newContext({
    baseURL: origin,
    deviceScaleFactor: values.close ? 2 : 1,
    isMobile: true,
    hasTouch: true,
    serviceWorkers: 'block',
  });
  const pictures = await photograph(context, subject, looks());
  const title = [subject.address, subject.member].join(' ');
  const name = [values.name, title, values.close && pictures[0]!.look.name]
    .filter(Boolean)
    .join(' ');
  const file = `shots/${name.replace(/\W+/g, '-').replace(/^-|-$/g, '')}.png`;
  await drawSheet(context, title, pictures, file);
  await context.close();
  const unrest = pictures.find((picture) => picture.unrest !== undefined)?.unrest;
  console.log(unrest === undefined ? file : `${file}, while it still waited for ${unrest}`);
}

const { offline: isOffline, failing: isFailing, as: members = [undefined] } = values;
await Promise.all(
  positionals.flatMap((address) =>
    members.map((member) => shoot({ address, member, steps, isOffline, isFailing })),
  ),
);
process.exit();
