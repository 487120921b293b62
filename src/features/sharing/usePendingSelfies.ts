import { useEffect } from 'react';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { isHomeTabOnTop } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadSelfieUploads } from './selfieRequests.ts';
import { selfieShareWishes } from './selfieShareWishes.ts';

/** Shows photos that the trainer has sent, unless the member is busy elsewhere. */
async function offerSelfies(): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined || !isHomeTabOnTop()) return;
  const uploads = await loadSelfieUploads(userId).catch(() => []);
  if (uploads.length > 0 && isHomeTabOnTop()) goTo('shareSelfie', { fullScreenDialog: true });
}

/** For the home tab: asks for such photos now, whenever the member comes back, and on a notification. */
export function usePendingSelfies(): void {
  useEffect(() => {
    void offerSelfies();
    return selfieShareWishes.open(() => void offerSelfies());
  }, []);
  useOnResume(() => void offerSelfies());
}
