import { goTo } from '#navigation/navigator.ts';
import type { OpenPage } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadAgreements, needsConsent, selectAgreements } from './agreements.ts';

/** Opens the measurements, or the preparations for the first scan. */
function openWithConsent(open: OpenPage, isFirstVisit: boolean): void {
  const { bodyMeasurementUploads = [], userSettings } = selectFromStore((state) => state);
  if (bodyMeasurementUploads.length > 0) return open('bodygramHome', {});
  open('bodygramHeightAndWeight', {
    needToOpenInstructions: userSettings?.hasSeenBodygramInstructions !== true,
    needToOpenBodygramHome: isFirstVisit,
  });
}

/** Opens the body scan. Members who haven't accepted the agreements get the consent page. */
export function openBodyScan(): void {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId !== undefined) void loadAgreements(userId); // updates the agreements for the next call
  if (needsConsent(selectFromStore(selectAgreements))) goTo('bodygramConsent', {});
  else openWithConsent(goTo, false);
}

/** Replaces the consent page when the member has accepted the agreements. */
export const openBodyScanAfterConsent = (replace: OpenPage): void => openWithConsent(replace, true);
