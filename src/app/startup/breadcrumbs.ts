import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { currentPlace, topPage } from '#navigation/stack.ts';
import { leaveBreadcrumb } from '#telemetry/errorReports.ts';

/** Returns the name of the page or tab. The URL would reveal what the member looked at. */
const nameOf = (stack: Stack): string => {
  const page = topPage(stack)?.name ?? '';
  return page === 'app' ? stack.tabs.current : page;
};

/** Adds the name of each visited page to error reports, also when the member goes back to it. */
export function recordBreadcrumbs(): void {
  if (currentStack().pages.length > 0) leaveBreadcrumb(nameOf(currentStack()));
  subscribeToStack((stack, previous) => {
    if (currentPlace(stack) !== currentPlace(previous)) leaveBreadcrumb(nameOf(stack));
  });
}
