import { onSessionEnd } from '#store/session.ts';
import { currentStack, subscribeToStack } from './currentStack.ts';
import { selectGateFromOutside, selectStartScreen } from './redirects.ts';

let pendingOpen: (() => unknown) | undefined;
onSessionEnd(() => (pendingOpen = undefined));

/**
 * True if the member can use the app: signed in, with a verified email address, and without
 * maintenance.
 */
export const isSignedInToApp = (): boolean =>
  currentStack().pages[0]?.name === 'app' && selectStartScreen() === 'app';

/**
 * True if links and notifications go to the page for email verification, which opens them
 * afterwards. During the start and the questions after a sign-up, they wait until the member can
 * use the app.
 */
export function isVerificationPending(): boolean {
  const [root] = currentStack().pages;
  const isStarting = root === undefined || root.name === 'signUpSetLocation';
  return !isStarting && selectGateFromOutside() === 'emailVerification';
}

function openWaiting(): void {
  if (!pendingOpen || !isSignedInToApp()) return;
  const open = pendingOpen;
  pendingOpen = undefined;
  open();
}

subscribeToStack(() => queueMicrotask(openWaiting));

/**
 * Calls the function as soon as the member can use the app. It replaces a function that is still
 * waiting.
 */
export function openAfterSignIn(open: () => unknown): void {
  pendingOpen = open;
  openWaiting();
}
