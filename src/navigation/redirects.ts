import { isEmailVerifiedInToken } from '#api/request/token.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isServerMaintenanceActive } from '#store/featureFlags.ts';
import { selectUnfinishedSignUp } from '#store/member.ts';

type Gate = 'systemMaintenance' | 'loginSplash' | 'signUpName' | 'emailVerification' | 'app';

const session = () => selectFromStore((state) => state.secureStorage);

export const isSignedIn = (): boolean => session().token !== undefined;

/** Where the app begins. */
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
 * What a link or a notification finds in its way: also an address that the member has changed and not
 * verified, with which the app still starts.
 */
export function selectGateFromOutside(): Gate {
  const gate = selectStartScreen();
  return gate === 'app' && session().userInfo?.emailVerified === false ? 'emailVerification' : gate;
}

/** The page that the member sees in place of the one at this address; nothing if it may be shown. */
export function redirectOf(address: string): Gate | undefined {
  const isAtMaintenance = address === '/system-maintenance';
  if (isServerMaintenanceActive()) return isAtMaintenance ? undefined : 'systemMaintenance';
  if (isAtMaintenance) return selectStartScreen();
  if (selectFromStore(selectUnfinishedSignUp))
    return address === '/login-splash/sign-up-name' ? undefined : 'signUpName';
  const isInApp = address.startsWith('/app');
  if (!isInApp && !address.startsWith('/login-splash')) return undefined;
  if (isInApp !== isSignedIn()) return isInApp ? 'loginSplash' : 'app';
  // An answer to another service's sign-in: whoever listens for such links takes it.
  return address.includes('google/link') ? selectStartScreen() : undefined;
}
