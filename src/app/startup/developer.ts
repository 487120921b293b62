import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { listenForOAuthRedirect } from '#features/connectedApps/oauthRedirect.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { goTo } from '#navigation/navigator.ts';
import type { GivenArguments } from '#navigation/route.ts';
import type { RouteName, routes } from '#navigation/routes.ts';
import { appStore, restoreState, storeActions } from '#store/appStore.ts';

/**
 * Simulates a tap on a notification, because browsers don't receive any:
 * `app.tapNotification({ type: 'coachesNotification' })`.
 */
const tapNotification = async (payload: JsonObject): Promise<void> =>
  (await import('#features/notifications/taps.ts')).notificationTapped(payload);

const app = {
  getState: appStore.getState,
  actions: storeActions(),
  /** Returns no promise, because a console or script would wait until the page closes. */
  goTo<Name extends RouteName>(name: Name, values: GivenArguments<(typeof routes)[Name]>): void {
    void goTo(name, values);
  },
  tapNotification,
  openExternalUrl,
  listenForOAuthRedirect,
};

declare global {
  interface Window {
    /**
     * Functions for the browser's console and for tests: `app.getState()`, `app.actions.purge()`,
     * `app.goTo('login', {})`.
     */
    app: typeof app;
  }
}

/**
 * Sets up `window.app`, and signs in the member that the URL names, as in `?as=new-member`. Only
 * for development and tests.
 */
export async function prepareForDevelopers(): Promise<void> {
  window.app = app;
  const url = new URL(location.href);
  const member = url.searchParams.get('as');
  if (member === null) return;
  await restoreState();
  storeActions().purge();
  await signInWithPassword(`${member}@wexal.test`, 'wexal-sample');
  url.searchParams.delete('as');
  history.replaceState(null, '', url);
}
