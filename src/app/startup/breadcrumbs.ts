import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { placeOf, topPage } from '#navigation/stack.ts';
import { leaveBreadcrumb } from '#telemetry/errorReports.ts';

/** A route's name, or that of a tab: an address would tell whom and what the member looked at. */
const nameOf = (stack: Stack): string => {
  const page = topPage(stack)?.name ?? '';
  return page === 'app' ? stack.tabs.current : page;
};

/** Lets error reports tell through which pages the member came, back and forth. */
export function followBreadcrumbs(): void {
  if (currentStack().pages.length > 0) leaveBreadcrumb(nameOf(currentStack()));
  followStack((stack, before) => {
    if (placeOf(stack) !== placeOf(before)) leaveBreadcrumb(nameOf(stack));
  });
}
