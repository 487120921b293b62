import { appStore } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { followBackHandlers, levelsAt } from './backHandlers.ts';
import { isAtOthersPage, mirrorInBrowser, stackInBrowser } from './browserHistory.ts';
import { currentStack, followStack, showStack } from './currentStack.ts';
import { firstHomeTabs } from './homeTabs.ts';
import { goBack, reopen } from './navigator.ts';
import { OVER_ALL } from './pageLife.ts';
import { pageAt, withParents } from './pages.ts';
import { isSignedIn, selectStartScreen } from './redirects.ts';
import { routes } from './routes.ts';
import type { Stack } from './stack.ts';
import { trailOf } from './stack.ts';

/** Returns a stack for each further Back, including those that dialogs and steps handle. */
function trail(): readonly Stack[] {
  const stack = currentStack();
  const overAll = Array.from({ length: levelsAt(OVER_ALL) }, () => stack);
  return [...trailOf(stack, levelsAt), ...overAll];
}

/**
 * Redirects the member immediately at log-out and maintenance, instead of at the next navigation.
 */
function followGates(): () => void {
  let wasDown = isServerMaintenanceActive();
  let wasSignedIn = isSignedIn();
  return appStore.subscribe(() => {
    const isDown = isServerMaintenanceActive();
    const isChanged = isDown !== wasDown || (wasSignedIn && !isSignedIn());
    wasDown = isDown;
    wasSignedIn = isSignedIn();
    if (isChanged) showStack(currentStack());
  });
}

/** Returns the page at the browser's URL, with its parent pages below. */
function stackOfAddress(): Stack {
  const { pathname, search } = location;
  const isStart = ['/', '/index.html'].includes(pathname) || isAtOthersPage();
  const address = isStart ? routes[selectStartScreen()].path : pathname + search;
  return { pages: withParents(pageAt(address)), tabs: firstHomeTabs };
}

/**
 * Opens the page that the browser shows, and keeps the browser's history up to date until the
 * returned function is called.
 */
export function startNavigation(): () => void {
  reopen(stackInBrowser() ?? stackOfAddress());
  const browser = mirrorInBrowser({ trail, answerBack: goBack, reopen });
  browser.update();
  const ends = [
    browser.end,
    followStack(browser.update),
    followBackHandlers(browser.update),
    followGates(),
  ];
  return () => ends.forEach((end) => end());
}
