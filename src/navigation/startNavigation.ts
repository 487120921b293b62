import { appStore } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { levelsAt, subscribeToBackHandlers } from './backHandlers.ts';
import { isAtPageOfOtherMember, stackFromHistory, syncBrowserHistory } from './browserHistory.ts';
import { currentStack, setStack, subscribeToStack } from './currentStack.ts';
import { firstHomeTabs } from './homeTabs.ts';
import { goBack, reopen } from './navigator.ts';
import { OVERLAY_PLACE } from './pageContext.ts';
import { pageAt, withParentPages } from './pages.ts';
import { isSignedIn, selectStartScreen } from './redirects.ts';
import { routes } from './routes.ts';
import type { Stack } from './stack.ts';
import { backTrail } from './stack.ts';

/** Returns a stack for each further Back, including those that dialogs and steps handle. */
function trail(): readonly Stack[] {
  const stack = currentStack();
  const overlays = Array.from({ length: levelsAt(OVERLAY_PLACE) }, () => stack);
  return [...backTrail(stack, levelsAt), ...overlays];
}

/**
 * Redirects the member immediately at log-out and maintenance, instead of at the next navigation.
 */
function subscribeToGates(): () => void {
  let wasDown = isServerMaintenanceActive();
  let wasSignedIn = isSignedIn();
  return appStore.subscribe(() => {
    const isDown = isServerMaintenanceActive();
    const isChanged = isDown !== wasDown || (wasSignedIn && !isSignedIn());
    wasDown = isDown;
    wasSignedIn = isSignedIn();
    if (isChanged) setStack(currentStack());
  });
}

/** Returns the page at the browser's URL, with its parent pages below. */
function stackFromUrl(): Stack {
  const { pathname, search } = location;
  const isStart = ['/', '/index.html'].includes(pathname) || isAtPageOfOtherMember();
  const url = isStart ? routes[selectStartScreen()].path : pathname + search;
  return { pages: withParentPages(pageAt(url)), tabs: firstHomeTabs };
}

/**
 * Opens the page that the browser shows, and keeps the browser's history up to date until the
 * returned function is called.
 */
export function startNavigation(): () => void {
  reopen(stackFromHistory() ?? stackFromUrl());
  const browser = syncBrowserHistory({ trail, answerBack: goBack, reopen });
  browser.update();
  const cleanups = [
    browser.end,
    subscribeToStack(browser.update),
    subscribeToBackHandlers(browser.update),
    subscribeToGates(),
  ];
  return () => cleanups.forEach((cleanUp) => cleanUp());
}
