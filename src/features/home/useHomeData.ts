import { useEffect } from 'react';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { storeActions } from '#store/appStore.ts';

const isHomeTabOpen = ({ tabs }: Stack): boolean => tabs.current === 'home';
const load = () => storeActions().loadHomeData();

/** Asks for what the home tab shows: now, and whenever the member comes back to the tab or to the app. */
export function useHomeData(): void {
  useEffect(() => {
    load();
    return followStack((present, before) => {
      if (isHomeTabOpen(present) && !isHomeTabOpen(before)) load();
    });
  }, []);
  useOnResume(() => {
    if (isHomeTabOpen(currentStack())) load();
  });
}
