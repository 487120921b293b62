import { useEffect } from 'react';
import { followAppLifecycle } from '#host/lifecycle.ts';
import { followStack, isHomeTabOnTop } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadSelfies } from './selfieRequests.ts';
import { selfieShareWishes } from './selfieShareWishes.ts';

/**
 * For the home tab: shows photos that the trainer has sent, once after each return to the app, and on a
 * notification. A member who is busy elsewhere sees them when they come home.
 */
export function usePendingSelfies(): void {
  useEffect(() => {
    let isDue = true;
    const offer = async () => {
      const userId = selectFromStore(selectSignedInMemberId);
      if (!isDue || userId === undefined || !isHomeTabOnTop()) return;
      isDue = false;
      const selfies = await loadSelfies(userId).catch(() => []);
      if (selfies.length === 0) return;
      if (isHomeTabOnTop()) goTo('shareSelfie', { extra: selfies, fullScreenDialog: true });
      else isDue = true;
    };
    const offerAnew = () => {
      isDue = true;
      void offer();
    };
    const stops = [
      followStack(() => void offer()),
      followAppLifecycle((state) => state === 'resumed' && offerAnew()),
      selfieShareWishes.open(offerAnew),
    ];
    void offer();
    return () => {
      for (const stop of stops) stop();
    };
  }, []);
}
