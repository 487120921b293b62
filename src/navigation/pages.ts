import { reportCaughtError } from '#telemetry/errorReports.ts';
import { addressOf, readAddress } from './location.ts';
import { selectStartScreen } from './redirects.ts';
import type { Route } from './route.ts';
import type { RouteName } from './routes.ts';
import { routes } from './routes.ts';

/** A page on the stack. */
export interface Page {
  /** The same for as long as the page is open, over a reload too. */
  readonly id: string;
  readonly name: RouteName;
  /** Opens the page again, without its extra. */
  readonly address: string;
  /** What the page's component gets. */
  readonly values: Readonly<Record<string, unknown>>;
}

export const routeOf = (page: Page): Route => routes[page.name];

/** The page at an address; the not-found page if there is none, or if its values can't be read. */
export function pageAt(address: string, extra?: unknown): Page {
  const id = String(Math.random());
  const location = readAddress(address);
  if (location) return { id, address, name: location.name, values: { ...location.values, extra } };
  reportCaughtError(new Error(`No page at ${address.replace(/\?.*/, '')}`));
  return { id, address, name: 'notFound', values: {} };
}

/** Whether the page has the object without which it can't be shown: a reload loses it. */
export const isComplete = (page: Page): boolean =>
  !routeOf(page).extra?.isRequired || page.values['extra'] !== undefined;

/** The page with which the path of another begins; the app's first page if there is none. */
function parentOf(path: string): RouteName {
  const above = path.slice(0, path.lastIndexOf('/'));
  if (above === '') return selectStartScreen();
  const names = Object.keys(routes) as RouteName[];
  return names.find((name) => routes[name].path === above) ?? parentOf(above);
}

/** The pages that lie on each other when this one is opened from outside, it being the last. */
export function withParents(page: Page): readonly Page[] {
  const { path, parent = parentOf(path), isRoot } = routeOf(page);
  const pages = isComplete(page) ? [page] : [];
  if (isRoot) return pages;
  const values = { ...page.values, fullScreenDialog: undefined } as never;
  return [...withParents(pageAt(addressOf(parent as RouteName, values))), ...pages];
}
