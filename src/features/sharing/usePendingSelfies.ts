import { useEffect } from 'react';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { currentStack, isHomeTabOnTop, subscribeToStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { loadSelfies } from './selfieRequests.ts';

/** Opens the photos from the trainer, unless they are already open. */
export function openSelfies(): void {
  if (currentStack().pages.at(-1)?.name !== 'shareSelfie')
    goTo('shareSelfie', { fullScreenDialog: true });
}

/**
 * Shows photos from the trainer on the home tab, once after each return to the app and after each
 * refresh. If another page is open, waits until the member returns to the home tab.
 */
export function usePendingSelfies(refreshes: number): void {
  const userId = useFromStore(selectSignedInMemberId);
  useEffect(() => {
    if (userId === undefined) return;
    let isDue = true;
    const show = async (context: TaskContext) => {
      isDue = false;
      const selfies = await loadSelfies(userId).catch((error: unknown) => {
        isDue = true;
        throw error;
      });
      if (selfies.length === 0) return;
      isDue = !isHomeTabOnTop();
      context.goTo('shareSelfie', { extra: selfies, fullScreenDialog: true });
    };
    const offer = () => {
      if (isDue && isHomeTabOnTop()) void runTask(show, { failure: null });
    };
    const stops = [
      subscribeToStack(offer),
      subscribeToAppLifecycle((state) => {
        if (state !== 'resumed') return;
        isDue = true;
        offer();
      }),
    ];
    offer();
    return () => {
      for (const stop of stops) stop();
    };
  }, [userId, refreshes]);
}
