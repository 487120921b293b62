import type { FunctionComponent } from 'react';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { addressOf, knownPartOf, readAddress } from './location.ts';
import { selectStartScreen } from './redirects.ts';
import type { Route } from './route.ts';
import type { RouteName } from './routes.ts';
import { routes } from './routes.ts';
import type { ScreenName } from './screenNames.ts';

/** A page on the stack, or in a tab. */
export interface Page {
  /** The same for as long as the page is open, over a reload too. */
  readonly id: string;
  /** The route's; a page without an address is called as analytics call it, if they do. */
  readonly name: RouteName | ScreenName | undefined;
  readonly route: Route;
  /** Opens the page again, without its extra. A page that has none shows that of the page below. */
  readonly address: string;
  /** What the page's component gets. */
  readonly values: Readonly<Record<string, unknown>>;
  /** Draws a page that has no address. */
  readonly screen?: FunctionComponent<never>;
}

const newId = (): string => String(Math.random());

/** The page at an address; the not-found page if there is none, or if its values can't be read. */
export function pageAt(address: string, extra?: unknown): Page {
  const { name, values } = readAddress(address) ?? { name: 'notFound', values: undefined };
  if (!values) reportCaughtError(new Error(`No page at ${knownPartOf(address)}`));
  const route = routes[name];
  return { id: newId(), name, route, address, values: values ? { ...values, extra } : {} };
}

/** A page without an address, over one that has this address. */
export const pageWith = (
  screen: FunctionComponent<never>,
  values: object,
  address: string,
  settings: Pick<Route, 'screenName' | 'fullScreen' | 'transition'> = {},
): Page => ({
  id: newId(),
  name: settings.screenName,
  route: { path: '', query: {}, ...settings },
  address,
  values: values as Page['values'],
  screen,
});

/** Whether the page has the object without which it can't be shown: a reload loses it. */
export const isComplete = ({ route, values }: Page): boolean =>
  !route.extra?.isRequired || values['extra'] !== undefined;

/** The page with which the path of another begins; the app's first page if there is none. */
function parentOf(path: string): RouteName {
  const above = path.slice(0, path.lastIndexOf('/'));
  if (above === '') return selectStartScreen();
  const names = Object.keys(routes) as RouteName[];
  return names.find((name) => routes[name].path === above) ?? parentOf(above);
}

/** The pages that lie on each other when this one is opened from outside, it being the last. */
export function withParents(page: Page): readonly Page[] {
  const { path, parent = parentOf(path), isRoot } = page.route;
  const pages = isComplete(page) ? [page] : [];
  if (isRoot) return pages;
  const values = { ...page.values, fullScreenDialog: undefined } as never;
  return [...withParents(pageAt(addressOf(parent as RouteName, values))), ...pages];
}
