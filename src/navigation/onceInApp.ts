import { onSessionEnd } from '#store/session.ts';
import { currentStack, followStack } from './currentStack.ts';
import { selectGateFromOutside, selectStartScreen } from './redirects.ts';

let waiting: (() => unknown) | undefined;
onSessionEnd(() => (waiting = undefined));

/** Whether the member is past every gate: signed in, with their address verified, and no maintenance. */
export const isInApp = (): boolean =>
  currentStack().pages[0]?.name === 'app' && selectStartScreen() === 'app';

/**
 * Whether the page that waits for the member's address to be verified carries on what they open from outside. While
 * the app starts, or asks its questions after a sign-up, it waits like all else.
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

/** Opens a place as soon as the member is in the app. Of several that wait, the last counts. */
export function openOnceInApp(open: () => unknown): void {
  waiting = open;
  openWaiting();
}
