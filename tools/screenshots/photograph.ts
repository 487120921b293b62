/*
 * Loads a page in a new tab, runs the steps once, then gives that same tab each look in turn and
 * captures an image. The steps aren't repeated, so the images continue from the state they left.
 * Request tracking and error reports attach before the first navigation, because events that fire
 * before their listeners exist are lost.
 */
import type { BrowserContext, CDPSession, Page } from 'playwright';
import { UNREACHABLE_SELECTOR } from '#design/focus/returnFocus.ts';
import { followLoading } from './settled.ts';

/** Size and appearance of the page in a screenshot. */
export interface Look {
  readonly name: string;
  readonly width: number;
  readonly height: number;
  readonly dark?: boolean;
  readonly textScale?: number;
}

/** An action before the screenshots are taken. */
export type Step = readonly ['tap' | 'type' | 'scroll', string];

export interface Subject {
  readonly url: string;
  readonly member: string | undefined;
  readonly steps: readonly Step[];
  readonly isOffline: boolean;
  readonly isFailing: boolean;
}

export interface Picture {
  readonly look: Look;
  readonly image: Buffer;
  /** The request or animation that was still in progress. Undefined if the page was idle. */
  readonly pending: string | undefined;
}

function reportProblems(page: Page): void {
  page.on('pageerror', (error) => console.error(`page error: ${String(error)}`));
  page.on('console', (line) => {
    // For an HTTP error, the response listener already prints the status and address.
    const isReportedBelow = line.text().startsWith('Failed to load resource');
    if (line.type() === 'error' && !isReportedBelow) console.error(`console: ${line.text()}`);
  });
  page.on('response', (response) => {
    const status = response.status();
    if (status >= 400)
      console.error(status === 404 ? '404 (maybe no data yet)' : status, response.url());
  });
}

async function take(page: Page, [kind, name]: Step): Promise<void> {
  // Leaves out matches inside an unreachable element.
  const reachable = page.locator(`:not(:is(${UNREACHABLE_SELECTOR}) *)`);
  const text = page.getByText(name).and(reachable);
  if (kind === 'scroll') return text.first().scrollIntoViewIfNeeded();
  if (kind === 'tap')
    return page.getByRole('button', { name }).and(reachable).or(text).first().click();
  // Only the first = ends the label: "Code=a=b" fills "a=b" into the field "Code".
  const [label = '', ...typed] = name.split('=');
  return page.getByLabel(label).and(reachable).first().fill(typed.join('='));
}

async function lookAt(page: Page, devtools: CDPSession, look: Look): Promise<void> {
  // The defaults undo the previous look, because the page keeps its settings: after a text scale
  // of 2, a look without one returns to 1.
  const { width, height, dark = false, textScale = 1 } = look;
  await page.setViewportSize({ width, height });
  await page.emulateMedia({ colorScheme: dark ? 'dark' : 'light' });
  await devtools.send('Emulation.setEmulatedOSTextScale', { scale: textScale });
}

/** Opens a page and takes its screenshots, each when nothing loads or moves any more. */
export async function photograph(
  context: BrowserContext,
  { url, member, steps, isOffline, isFailing }: Subject,
  looks: readonly Look[],
): Promise<readonly Picture[]> {
  const page = await context.newPage();
  reportProblems(page);
  const settled = followLoading(page);
  const devtools = await context.newCDPSession(page);
  // The page loads and the steps run in the first look, so the list must not be empty.
  await lookAt(page, devtools, looks[0]!);

  const open = async (place: string) => {
    await page.goto(place);
    await page.locator('.launch').waitFor({ state: 'detached' });
    await settled();
  };
  // With the member new-member, "/app?x=1" becomes "/app?x=1&as=new-member", and "/app" becomes
  // "/app?as=new-member".
  const signedIn = (place: string) =>
    member === undefined ? place : `${place}${place.includes('?') ? '&' : '?'}as=${member}`;
  // The home tab opens with the member while the server still works. Only then do cloud requests
  // get a 503, and the second address goes without the member.
  if (isFailing) {
    await open(signedIn('/app'));
    await page.route('**/cloud/**', (request) => request.fulfill({ status: 503 }));
  }
  await open(isFailing ? url : signedIn(url));
  if (isOffline) await context.setOffline(true);
  page.setDefaultTimeout(5_000); // the page has loaded, so missing elements won't appear any more
  for (const step of steps) {
    const [kind, name] = step;
    await take(page, step).catch(() => console.error(`${url}: could not ${kind} "${name}"`));
    await settled();
  }

  const pictures: Picture[] = [];
  for (const look of looks) {
    await lookAt(page, devtools, look);
    const last = steps.at(-1);
    if (last?.[0] === 'scroll') await take(page, last).catch(() => {}); // the layout has changed, so scroll again
    // Must finish before the capture. After a timeout, the image is taken anyway and carries the
    // reason.
    const pending = await settled();
    pictures.push({ look, pending, image: await page.screenshot() });
  }
  return pictures;
}
