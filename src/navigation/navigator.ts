import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import type { NavTab } from '#models/navigation/choices.ts';
import { logScreenView } from '#telemetry/analytics.ts';
import { backHandlerAt } from './backHandlers.ts';
import { currentStack, followStack, showOnly, showStack } from './currentStack.ts';
import { firstHomeTabs, withHomeTab } from './homeTabs.ts';
import { addressOf } from './location.ts';
import { OVER_ALL } from './pageLife.ts';
import type { Page } from './pages.ts';
import { isComplete, pageAt, routeOf, withParents } from './pages.ts';
import type { GivenArguments, ResultOf } from './route.ts';
import type { RouteName, routes } from './routes.ts';
import { placeOf, stackBelow } from './stack.ts';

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

followStack(({ pages }) => {
  for (const id of waiting.keys()) if (!pages.some((page) => page.id === id)) finish(id);
});

const pageOf = <Name extends RouteName>(name: Name, given: Given<Name>): Page =>
  pageAt(addressOf(name, given), (given as { readonly extra?: unknown }).extra);

function openOver(below: readonly Page[], page: Page): void {
  if (routeOf(page).isRoot) showOnly([page]);
  else if (isComplete(page)) showStack({ ...currentStack(), pages: [...below, page] });
}

/**
 * Opens a page over the present one; a root such as the home shell instead of all others. A page that
 * hands something back can be waited for: it is nothing when the member leaves without an answer.
 */
export function goTo<Name extends RouteName>(name: Name, given: Given<Name>): Opened<Name> {
  const page = pageOf(name, given);
  const result = routeOf(page).result && new Promise((resolve) => waiting.set(page.id, resolve));
  openOver(currentStack().pages, page);
  return result as Opened<Name>;
}

/** Opens a page in place of the one on top. */
export function replacePage<Name extends RouteName>(name: Name, given: Given<Name>): void {
  const { pages } = currentStack();
  openOver(pages.slice(0, Math.max(1, pages.length - 1)), pageOf(name, given));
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
export function closePage({ id }: Page, result?: unknown): void {
  const stack = currentStack();
  const pages = stack.pages.filter((page, at) => at === 0 || page.id !== id);
  if (pages.length === stack.pages.length) return;
  finish(id, result);
  showStack({ ...stack, pages });
}

/** Shows another tab of the home shell. */
export function switchHomeTab(tab: NavTab): void {
  const stack = currentStack();
  if (tab === stack.tabs.current) return;
  showStack({ ...stack, tabs: withHomeTab(stack.tabs, tab) });
  logScreenView(capitalizeWords(tab));
}

/** Leaves all pages for a tab of the home shell. */
export function openHomeTab(tab: NavTab): void {
  goTo('app', {});
  switchHomeTab(tab);
}

/** Leaves all pages for the home tab, from which Back leaves the app. */
export function goToAppHome(): void {
  goTo('app', {});
  showStack({ ...currentStack(), tabs: firstHomeTabs });
  logScreenView(capitalizeWords('home'));
}
