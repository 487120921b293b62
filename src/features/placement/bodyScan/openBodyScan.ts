import { goTo } from '#navigation/navigator.ts';
import type { OpenPage } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadAgreements, needsConsent, selectAgreements } from './agreements.ts';

/** Opens the measurements, or what comes before the first scan. */
function openWithConsent(open: OpenPage, isFirstVisit: boolean): void {
  const { bodyMeasurementUploads = [], userSettings } = selectFromStore((state) => state);
  if (bodyMeasurementUploads.length > 0) return open('bodygramHome', {});
  open('bodygramHeightAndWeight', {
    needToOpenInstructions: userSettings?.hasSeenBodygramInstructions !== true,
    needToOpenBodygramHome: isFirstVisit,
  });
}

/** The way into the body scan: nobody is measured who hasn't agreed to it. */
export function openBodyScan(): void {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId !== undefined) void loadAgreements(userId); // for the next time
  if (needsConsent(selectFromStore(selectAgreements))) goTo('bodygramConsent', {});
  else openWithConsent(goTo, false);
}

/** Goes on in place of the page on which the member has agreed. */
export const openBodyScanAfterConsent = (replace: OpenPage): void => openWithConsent(replace, true);
