import { useEffect } from 'react';
import { followAppLifecycle } from '#host/lifecycle.ts';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { storeActions } from '#store/appStore.ts';

const isHomeTabOpen = ({ tabs }: Stack): boolean => tabs.current === 'home';

/** Asks for what the home tab shows: now, and whenever the member comes back to the tab or to the app. */
export function useHomeData(): void {
  useEffect(() => {
    const load = () => storeActions().loadHomeData();
    const stopFollowing = [
      followStack((present, before) => {
        if (isHomeTabOpen(present) && !isHomeTabOpen(before)) load();
      }),
      followAppLifecycle((state) => {
        if (state === 'resumed' && isHomeTabOpen(currentStack())) load();
      }),
    ];
    load();
    return () => stopFollowing.forEach((stop) => stop());
  }, []);
}
