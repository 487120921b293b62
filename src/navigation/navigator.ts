import type { FunctionComponent } from 'react';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import type { NavTab } from '#models/navigation/choices.ts';
import { logScreenView } from '#telemetry/analytics.ts';
import { backHandlerAt } from './backHandlers.ts';
import { currentStack, resetStack, setStack, subscribeToStack } from './currentStack.ts';
import { firstHomeTabs, pagesInTab, withHomeTab, withPagesInTab } from './homeTabs.ts';
import { urlOf } from './location.ts';
import { OVERLAY_PLACE } from './pageContext.ts';
import type { Page, PageName } from './pages.ts';
import { hasRequiredState, pageAt, pageWith, withParentPages } from './pages.ts';
import type { GivenArguments, ResultOf, Route } from './route.ts';
import type { RouteName, routes } from './routes.ts';
import type { Stack } from './stack.ts';
import { currentPlace, pagesAbove, stackAfterBack, withoutPage } from './stack.ts';

type ArgumentsOf<Name extends RouteName> = GivenArguments<(typeof routes)[Name]>;

/** The return type of `goTo`: a promise, if the page returns a result. */
type PageResult<Name extends RouteName> = [ResultOf<(typeof routes)[Name]>] extends [never]
  ? void
  : Promise<ResultOf<(typeof routes)[Name]> | undefined>;

/** Callbacks for the results of pages, by page id. */
const resultCallbacks = new Map<string, (result: unknown) => void>();

function finish(id: string, result?: unknown): void {
  resultCallbacks.get(id)?.(result);
  resultCallbacks.delete(id);
}

subscribeToStack((stack) => {
  const open = new Set(pagesAbove(stack).map(({ id }) => id));
  for (const id of resultCallbacks.keys()) if (!open.has(id)) finish(id);
});

/** Resolves with the result of a page when it closes. */
const resultOf = (page: Page): Promise<unknown> =>
  new Promise((resolve) => resultCallbacks.set(page.id, resolve));

/**
 * Reopens pages from the browser's history, after a reload or Forward. Pages that were opened only
 * for a result are left out when their caller is gone.
 */
export function reopen({ pages, tabs }: Stack): void {
  const isUsable = ({ id, route }: Page) => !route.result?.isNeeded || resultCallbacks.has(id);
  setStack({ pages: pages.filter(isUsable), tabs });
}

const createPage = <Name extends RouteName>(name: Name, args: ArgumentsOf<Name>): Page =>
  pageAt(urlOf(name, args), (args as { readonly extra?: unknown }).extra);

function openOver(below: readonly Page[], page: Page, above: readonly Page[] = []): void {
  if (page.route.isRoot) resetStack([page]);
  else if (hasRequiredState(page))
    setStack({ ...currentStack(), pages: [...below, page, ...above] });
}

/** Names and values of what a page was given apart from its URL. */
const extraParts = ({ values }: Page): readonly unknown[] =>
  Object.entries(values['extra'] ?? {}).flat();

/** True if the same page is already on top, for example because a link is tapped again. */
function isOnTop(page: Page): boolean {
  const top = currentStack().pages.at(-1);
  if (!top || top.screen || top.address !== page.address) return false;
  const [parts, topParts] = [extraParts(page), extraParts(top)];
  return parts.length === topParts.length && parts.every((part, index) => part === topParts[index]);
}

/**
 * Opens a page above the current one, unless it is already on top. A root page, such as the
 * sign-in, replaces all others. If the page returns a result, the promise resolves when it closes,
 * with undefined if the member left it without a result.
 */
export function goTo<Name extends RouteName>(
  name: Name,
  args: ArgumentsOf<Name>,
): PageResult<Name> {
  const page = createPage(name, args);
  const result = page.route.result && resultOf(page);
  if (result || !isOnTop(page)) openOver(currentStack().pages, page);
  return result as PageResult<Name>;
}

interface OwnPageOptions extends Pick<Route, 'transition' | 'result'> {
  /** Name of the page in analytics. Pages without a name aren't reported. */
  readonly screenName?: PageName;
  /** The page slides in from below, and has a close button instead of a back button. */
  readonly fullScreen?: boolean;
  /**
   * Opens the page inside the current tab. The tab bar stays visible, and the page stays open when
   * the member changes the tab.
   */
  readonly inTab?: boolean;
}

/** The result that a screen passes to `close`. */
type ResultOfScreen<Props> = Props extends { readonly close: (result?: infer Result) => void }
  ? Result
  : undefined;

/**
 * Opens a page without a URL. It closes at a reload:
 *
 *     const filters = await openPage(FiltersScreen, { chosen }, { screenName: 'customFilters' });
 *
 * Like every page, the screen also gets the props `close` and `replace`.
 */
export function openPage<Props extends object>(
  screen: FunctionComponent<Props>,
  args: NoInfer<Omit<Props, 'close' | 'replace'>>,
  { inTab = false, ...settings }: OwnPageOptions,
): Promise<ResultOfScreen<Props> | undefined> {
  const { pages, tabs } = currentStack();
  const below = pages.at(-1)!;
  const page = pageWith(screen, args, below.address, settings);
  const result = resultOf(page);
  if (inTab && below.name === 'app')
    setStack({ pages, tabs: withPagesInTab(tabs, [...pagesInTab(tabs), page]) });
  else setStack({ pages: [...pages, page], tabs });
  return result as Promise<ResultOfScreen<Props> | undefined>;
}

/**
 * Replaces a page with another one, even if it is covered. Does nothing if the page is closed. The
 * root page stays open below the new one.
 */
export function replacePage<Name extends RouteName>(
  { id }: Pick<Page, 'id'>,
  name: Name,
  args: ArgumentsOf<Name>,
): void {
  const { pages } = currentStack();
  const index = pages.findIndex((page) => page.id === id);
  if (index >= 0)
    openOver(pages.slice(0, Math.max(1, index)), createPage(name, args), pages.slice(index + 1));
}

/** Opens a page. If it is already on top, it starts again, so that it loads what is new. */
export function openAgain<Name extends RouteName>(name: Name, args: ArgumentsOf<Name>): void {
  if (isOnTop(createPage(name, args))) replacePage(currentStack().pages.at(-1)!, name, args);
  else void goTo(name, args);
}

/** Closes all pages, and opens one with its parent pages below. */
export function goToOnly<Name extends RouteName>(name: Name, args: ArgumentsOf<Name>): void {
  resetStack(withParentPages(createPage(name, args)));
}

/**
 * Does the same as the member's Back: closes a dialog or step first, then the page, then the tab.
 */
export function goBack(): void {
  const stack = currentStack();
  const handler = backHandlerAt(OVERLAY_PLACE) ?? backHandlerAt(currentPlace(stack));
  if (handler) handler.onBack();
  else setStack(stackAfterBack(stack) ?? stack);
}

/** Closes a page, even if it is covered. The root page can't be closed. */
export function closePage({ id }: Pick<Page, 'id'>, result?: unknown): void {
  const stack = currentStack();
  if (!pagesAbove(stack).some((page) => page.id === id)) return;
  finish(id, result);
  setStack(withoutPage(stack, id));
}

/** Closes all pages above the one with this name. Returns false if that page isn't open. */
export function returnTo(name: RouteName): boolean {
  const stack = currentStack();
  const index = stack.pages.findLastIndex((page) => page.name === name);
  if (index >= 0) setStack({ ...stack, pages: stack.pages.slice(0, index + 1) });
  return index >= 0;
}

/** Shows another tab on the app's main page. */
export function switchHomeTab(tab: NavTab): void {
  const stack = currentStack();
  if (tab === stack.tabs.current) return;
  setStack({ ...stack, tabs: withHomeTab(stack.tabs, tab) });
  logScreenView(capitalizeWords(tab));
}

/** Closes all pages inside the current tab. */
export function closePagesInTab(): void {
  const { pages, tabs } = currentStack();
  if (pagesInTab(tabs).length > 0) setStack({ pages, tabs: withPagesInTab(tabs, []) });
}

/** Closes all pages, including those inside the tab, and shows a tab. */
export function openHomeTab(tab: NavTab): void {
  goTo('app', {});
  switchHomeTab(tab);
  closePagesInTab();
}

/** Closes all pages, and shows the home tab, where Back leaves the app. */
export function goToAppHome(): void {
  goTo('app', {});
  setStack({ ...currentStack(), tabs: firstHomeTabs });
  logScreenView(capitalizeWords('home'));
}
