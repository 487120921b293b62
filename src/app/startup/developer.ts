import { signInWithPassword } from '#features/account/signIn.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore, storeActions } from '#store/appStore.ts';

declare global {
  interface Window {
    /** For the browser's console and for tests: `app.getState()`, `app.actions.purge()`, `app.goTo('login', {})`. */
    app?: object;
  }
}

/** What only developers and tests get: `window.app`, and `?as=new-member` before any page. */
export async function prepareForDevelopers(): Promise<void> {
  window.app = { getState: appStore.getState, actions: storeActions(), goTo };
  const address = new URL(location.href);
  const member = address.searchParams.get('as');
  if (member === null) return;
  await signInWithPassword(`${member}@wexal.test`, 'wexal-sample');
  address.searchParams.delete('as');
  history.replaceState(null, '', address);
}
