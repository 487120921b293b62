import { isEmailVerifiedInToken } from '#api/request/token.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { selectUnfinishedSignUp } from '#store/member.ts';

type Gate = 'systemMaintenance' | 'loginSplash' | 'signUpName' | 'emailVerification' | 'app';

const session = () => selectFromStore((state) => state.secureStorage);

export const isSignedIn = (): boolean => session().token !== undefined;

/** Returns the page with which the app starts. */
export function selectStartScreen(): Gate {
  const { token, userInfo } = session();
  if (isServerMaintenanceActive()) return 'systemMaintenance';
  if (token === undefined || userInfo === undefined) return 'loginSplash';
  if (selectFromStore(selectUnfinishedSignUp)) return 'signUpName';
  if (!isEmailVerifiedInToken(token) && userInfo.emailVerified === false)
    return 'emailVerification';
  return 'app';
}

/**
 * Returns the page that comes before links and notifications. Unlike the app itself, these also
 * wait until a changed email address is verified.
 */
export function selectGateFromOutside(): Gate {
  const gate = selectStartScreen();
  return gate === 'app' && session().userInfo?.emailVerified === false ? 'emailVerification' : gate;
}

/** Returns the page that replaces the one at this URL. Undefined if that page may open. */
export function redirectOf(url: string): Gate | undefined {
  const isAtMaintenance = url === '/system-maintenance';
  if (isServerMaintenanceActive()) return isAtMaintenance ? undefined : 'systemMaintenance';
  if (isAtMaintenance) return selectStartScreen();
  if (selectFromStore(selectUnfinishedSignUp))
    return url === '/login-splash/sign-up-name' ? undefined : 'signUpName';
  const isInApp = url.startsWith('/app');
  if (!isInApp && !url.startsWith('/login-splash')) return undefined;
  if (isInApp !== isSignedIn()) return isInApp ? 'loginSplash' : 'app';
  // This URL is the response to a sign-in at another service. The app's link handler receives it.
  return url.includes('google/link') ? selectStartScreen() : undefined;
}
