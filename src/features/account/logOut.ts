import { tell, withProgress } from '#design/controls/showAppModal.tsx';
import { updatePushRegistration } from '#features/notifications/personalDevice.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/**
 * Ends the member's session on this device, or says why it goes on. Whatever keeps their data forgets
 * it by itself: see `onSessionEnd`.
 */
export async function logOut(): Promise<void> {
  const member = selectFromStore(selectSignedInMember);
  if (!member) return;
  if (!hasNetworkConnection()) {
    await tell(commonTexts.noInternetConnection, accountTexts.noInternetConnectionDialogContent);
    return;
  }
  // Else the next member would get this one's notifications.
  const isDeviceFree = await withProgress(() => updatePushRegistration(false));
  if (!isDeviceFree) {
    await tell(commonTexts.error, accountTexts.logOutFailure);
    return;
  }
  logAnalyticsEvent('signOut', { email: member.email, userName: member.username });
  storeActions().purge();
  goTo('loginSplash', {});
}
