import type { Page } from './pages.ts';
import type { ScreenProperties } from './route.ts';
import type { ScreenName } from './screenNames.ts';
import type { Stack } from './stack.ts';
import { topPage } from './stack.ts';

/** What analytics learn about a page beside its name. */
export const screenPropertiesOf = ({ route, values }: Page): ScreenProperties | undefined =>
  route.screenProperties?.(values as never);

/** What analytics call the page that the member sees; nothing if it isn't theirs to know. */
export function screenNameOf(stack: Stack): ScreenName | undefined {
  const page = topPage(stack);
  if (!page) return undefined;
  // A route without a `screenName` is called as analytics call it: its table sees to that.
  const { screenNameIn, screenName = page.name } = page.route;
  return screenNameIn?.(stack.tabs.current, page.values as never) ?? (screenName as ScreenName);
}
