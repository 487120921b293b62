import type { FunctionComponent } from 'react';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { parseUrl, urlOf, withoutParameters } from './location.ts';
import { selectStartScreen } from './redirects.ts';
import type { Route } from './route.ts';
import type { RouteName } from './routes.ts';
import { routes } from './routes.ts';
import type { ScreenName } from './screenNames.ts';

export type PageName = RouteName | ScreenName;

/** A page in the stack or inside a tab. */
export interface Page {
  /** Stays the same until the page closes, even after a reload. */
  readonly id: string;
  /** Name of the route. For a page without a URL, the name in analytics. */
  readonly name: PageName | undefined;
  readonly route: Route;
  /**
   * The URL that reopens the page, without its `extra`. A page without a URL has the one of the
   * page below.
   */
  readonly address: string;
  /** Props of the page's component. */
  readonly values: Readonly<Record<string, unknown>>;
  /** The component of a page without a URL. */
  readonly screen?: FunctionComponent<never>;
}

const newId = (): string => String(Math.random());

/** Returns the page for a URL. If the URL is invalid, returns the not-found page. */
export function pageAt(address: string, extra?: unknown): Page {
  const { name, values } = parseUrl(address) ?? { name: 'notFound', values: undefined };
  if (!values) reportCaughtError(new Error(`No page for the URL ${withoutParameters(address)}`));
  const route = routes[name];
  return { id: newId(), name, route, address, values: values ? { ...values, extra } : {} };
}

interface OwnPageSettings extends Pick<Route, 'fullScreen' | 'transition' | 'result'> {
  readonly screenName?: PageName;
}

/** Creates a page without a URL. `address` is the URL of the page below. */
export const pageWith = (
  screen: FunctionComponent<never>,
  values: object,
  address: string,
  { screenName, ...settings }: OwnPageSettings = {},
): Page => ({
  id: newId(),
  name: screenName,
  route: { path: '', query: {}, ...settings },
  address,
  values: values as Page['values'],
  screen,
});

/** False if the page has lost an object that it requires, which happens at a reload. */
export const hasRequiredState = ({ route, values }: Page): boolean =>
  !route.extra?.isRequired || values['extra'] !== undefined;

/** Returns the page whose path is the beginning of this one. Defaults to the start page. */
function parentOf(path: string): RouteName {
  const above = path.slice(0, path.lastIndexOf('/'));
  if (above === '') return selectStartScreen();
  const names = Object.keys(routes) as RouteName[];
  return names.find((name) => routes[name].path === above) ?? parentOf(above);
}

/** Returns the stack for a page that is opened by URL: its parent pages, and the page on top. */
export function withParentPages(page: Page): readonly Page[] {
  const { path, parent = parentOf(path), isRoot } = page.route;
  const pages = hasRequiredState(page) ? [page] : [];
  if (isRoot) return pages;
  const values = { ...page.values, fullScreenDialog: undefined } as never;
  return [...withParentPages(pageAt(urlOf(parent as RouteName, values))), ...pages];
}
