import type { Page } from './pages.ts';
import type { ScreenProperties } from './route.ts';
import type { ScreenName } from './screenNames.ts';
import type { Stack } from './stack.ts';
import { topPage } from './stack.ts';

/** Returns the additional analytics properties of a page. */
export const screenPropertiesOf = ({ route, values }: Page): ScreenProperties | undefined =>
  route.screenProperties?.(values as never);

/** Returns the analytics name of the visible page. Undefined if the page isn't reported. */
export function screenNameOf(stack: Stack): ScreenName | undefined {
  const page = topPage(stack);
  if (!page) return undefined;
  // If a route has no `screenName`, its own name is the one for analytics. `routeTable` checks
  // this.
  const { screenNameIn, screenName = page.name } = page.route;
  return screenNameIn?.(stack.tabs.current, page.values as never) ?? (screenName as ScreenName);
}
