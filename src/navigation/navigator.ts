import type { FunctionComponent } from 'react';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import type { NavTab } from '#models/navigation/choices.ts';
import { logScreenView } from '#telemetry/analytics.ts';
import { backHandlerAt } from './backHandlers.ts';
import { currentStack, followStack, showOnly, showStack } from './currentStack.ts';
import { firstHomeTabs, pagesInTab, withHomeTab, withPagesInTab } from './homeTabs.ts';
import { addressOf } from './location.ts';
import { OVER_ALL } from './pageLife.ts';
import type { Page } from './pages.ts';
import { isComplete, pageAt, pageWith, withParents } from './pages.ts';
import type { GivenArguments, ResultOf } from './route.ts';
import type { RouteName, routes } from './routes.ts';
import type { ScreenName } from './screenNames.ts';
import type { Stack } from './stack.ts';
import { pagesAbove, placeOf, stackBelow, withoutPage } from './stack.ts';
import type { Transition } from './transitions.ts';

type Given<Name extends RouteName> = GivenArguments<(typeof routes)[Name]>;

/** Only a page that hands something back can be waited for. */
type Opened<Name extends RouteName> = [ResultOf<(typeof routes)[Name]>] extends [never]
  ? void
  : Promise<ResultOf<(typeof routes)[Name]> | undefined>;

/** Who waits for what a page hands back, by the page's id. */
const waiting = new Map<string, (result: unknown) => void>();

function finish(id: string, result?: unknown): void {
  waiting.get(id)?.(result);
  waiting.delete(id);
}

followStack((stack) => {
  const open = new Set(pagesAbove(stack).map(({ id }) => id));
  for (const id of waiting.keys()) if (!open.has(id)) finish(id);
});

/** What a page hands back once it is closed. */
const resultOf = (page: Page): Promise<unknown> =>
  new Promise((resolve) => waiting.set(page.id, resolve));

/**
 * Shows pages from the browser's history again, after a reload or Forward. A page whose result nobody
 * waits for any more is left out.
 */
export function reopen({ pages, tabs }: Stack): void {
  const isUseful = ({ id, route }: Page) => !route.result?.isNeeded || waiting.has(id);
  showStack({ pages: pages.filter(isUseful), tabs });
}

const pageOf = <Name extends RouteName>(name: Name, given: Given<Name>): Page =>
  pageAt(addressOf(name, given), (given as { readonly extra?: unknown }).extra);

function openOver(below: readonly Page[], page: Page, above: readonly Page[] = []): void {
  if (page.route.isRoot) showOnly([page]);
  else if (isComplete(page)) showStack({ ...currentStack(), pages: [...below, page, ...above] });
}

/** Names and values of what a page was given apart from its URL. */
const extraParts = ({ values }: Page): readonly unknown[] =>
  Object.entries(values['extra'] ?? {}).flat();

/** True if the same page is already on top, for example because a link is tapped again. */
function isOnTop(page: Page): boolean {
  const top = currentStack().pages.at(-1);
  if (!top || top.screen || top.address !== page.address) return false;
  const [parts, topParts] = [extraParts(page), extraParts(top)];
  return parts.length === topParts.length && parts.every((part, at) => part === topParts[at]);
}

/**
 * Opens a page over the present one, but not over itself; a root such as the home shell instead of all
 * others. A page that hands something back can be waited for: it is nothing when the member leaves
 * without an answer.
 */
export function goTo<Name extends RouteName>(name: Name, given: Given<Name>): Opened<Name> {
  const page = pageOf(name, given);
  const result = page.route.result && resultOf(page);
  if (result || !isOnTop(page)) openOver(currentStack().pages, page);
  return result as Opened<Name>;
}

interface OwnPageOptions {
  /** What analytics call it; they don't hear of a page without a name. */
  readonly screenName?: ScreenName;
  /** Rises over the page below, and is closed rather than gone back from. */
  readonly fullScreen?: boolean;
  readonly transition?: Transition;
  /** Opens it in the tab where the member is: the tab bar stays, and the tab keeps the page. */
  readonly inTab?: boolean;
}

/** What a screen hands back with its `close`. */
type ResultOfScreen<Props> = Props extends { readonly close: (result?: infer Result) => void }
  ? Result
  : undefined;

/**
 * Opens a page that has no address, and is gone after a reload:
 *
 *     const filters = await openPage(FiltersScreen, { chosen }, { screenName: 'customFilters' });
 *
 * Its screen gets a `close` and a `replace`, as every page does.
 */
export function openPage<Props extends object>(
  screen: FunctionComponent<Props>,
  given: NoInfer<Omit<Props, 'close' | 'replace'>>,
  { inTab = false, ...settings }: OwnPageOptions,
): Promise<ResultOfScreen<Props> | undefined> {
  const { pages, tabs } = currentStack();
  const below = pages.at(-1)!;
  const page = pageWith(screen, given, below.address, settings);
  const result = resultOf(page);
  if (inTab && below.name === 'app')
    showStack({ pages, tabs: withPagesInTab(tabs, [...pagesInTab(tabs), page]) });
  else showStack({ pages: [...pages, page], tabs });
  return result as Promise<ResultOfScreen<Props> | undefined>;
}

/** Opens a page in place of another one, wherever that lies, unless it is gone. The root stays. */
export function replacePage<Name extends RouteName>(
  { id }: Pick<Page, 'id'>,
  name: Name,
  given: Given<Name>,
): void {
  const { pages } = currentStack();
  const at = pages.findIndex((page) => page.id === id);
  if (at >= 0) openOver(pages.slice(0, Math.max(1, at)), pageOf(name, given), pages.slice(at + 1));
}

/** Opens a page. If it is already on top, it starts again, so that it loads what is new. */
export function openAgain<Name extends RouteName>(name: Name, given: Given<Name>): void {
  if (isOnTop(pageOf(name, given))) replacePage(currentStack().pages.at(-1)!, name, given);
  else void goTo(name, given);
}

/** Opens a page with nothing but its parents below. */
export function goToOnly<Name extends RouteName>(name: Name, given: Given<Name>): void {
  showOnly(withParents(pageOf(name, given)));
}

/** Does what the member's Back does: closes what is open on the page, or the page, or the tab. */
export function goBack(): void {
  const stack = currentStack();
  const handler = backHandlerAt(OVER_ALL) ?? backHandlerAt(placeOf(stack));
  if (handler) handler.onBack();
  else showStack(stackBelow(stack) ?? stack);
}

/** Closes a page wherever it lies. The root stays. */
export function closePage({ id }: Pick<Page, 'id'>, result?: unknown): void {
  const stack = currentStack();
  if (!pagesAbove(stack).some((page) => page.id === id)) return;
  finish(id, result);
  showStack(withoutPage(stack, id));
}

/** Closes all that was opened over a page of this name. Gives whether there is one. */
export function returnTo(name: RouteName): boolean {
  const stack = currentStack();
  const at = stack.pages.findLastIndex((page) => page.name === name);
  if (at >= 0) showStack({ ...stack, pages: stack.pages.slice(0, at + 1) });
  return at >= 0;
}

/** Shows another tab of the home shell. */
export function switchHomeTab(tab: NavTab): void {
  const stack = currentStack();
  if (tab === stack.tabs.current) return;
  showStack({ ...stack, tabs: withHomeTab(stack.tabs, tab) });
  logScreenView(capitalizeWords(tab));
}

/** Goes back to the current tab's own screen. */
export function closePagesInTab(): void {
  const { pages, tabs } = currentStack();
  if (pagesInTab(tabs).length > 0) showStack({ pages, tabs: withPagesInTab(tabs, []) });
}

/** Leaves all pages for a tab of the home shell, those in the tab too. */
export function openHomeTab(tab: NavTab): void {
  goTo('app', {});
  switchHomeTab(tab);
  closePagesInTab();
}

/** Leaves all pages for the home tab, from which Back leaves the app. */
export function goToAppHome(): void {
  goTo('app', {});
  showStack({ ...currentStack(), tabs: firstHomeTabs });
  logScreenView(capitalizeWords('home'));
}
