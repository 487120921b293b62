import { onSessionEnd } from '#store/session.ts';
import { currentStack, followStack } from './currentStack.ts';
import { selectGateFromOutside, selectStartScreen } from './redirects.ts';

let waiting: (() => unknown) | undefined;
onSessionEnd(() => (waiting = undefined));

/**
 * True if the member can use the app: signed in, with a verified email address, and without
 * maintenance.
 */
export const isInApp = (): boolean =>
  currentStack().pages[0]?.name === 'app' && selectStartScreen() === 'app';

/**
 * True if links and notifications go to the page for email verification, which opens them
 * afterwards. During the start and the questions after a sign-up, they wait until the member can
 * use the app.
 */
export function isVerificationNext(): boolean {
  const [root] = currentStack().pages;
  const isUnderWay = root === undefined || root.name === 'signUpSetLocation';
  return !isUnderWay && selectGateFromOutside() === 'emailVerification';
}

function openWaiting(): void {
  if (!waiting || !isInApp()) return;
  const open = waiting;
  waiting = undefined;
  open();
}

followStack(() => queueMicrotask(openWaiting));

/**
 * Calls the function as soon as the member can use the app. It replaces a function that is still
 * waiting.
 */
export function openOnceInApp(open: () => unknown): void {
  waiting = open;
  openWaiting();
}
