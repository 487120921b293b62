import type { Page, PageName } from './pages.ts';
import type { ScreenProperties } from './route.ts';
import type { Stack } from './stack.ts';
import { topPage } from './stack.ts';

/** Returns the additional analytics properties of a page. */
export const screenPropertiesOf = ({ route, values }: Page): ScreenProperties | undefined =>
  route.screenProperties?.(values as never);

/** Returns the analytics name of the visible page. Undefined if the page isn't reported. */
export function screenNameOf(stack: Stack): PageName | undefined {
  const page = topPage(stack);
  if (!page) return undefined;
  const { screenNameIn, screenName = page.name } = page.route;
  const nameHere = screenNameIn?.(stack.tabs.current, page.values as never);
  return (nameHere as PageName | undefined) ?? screenName;
}
