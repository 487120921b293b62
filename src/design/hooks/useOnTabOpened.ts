import { useEffect, useEffectEvent } from 'react';
import type { NavTab } from '#models/navigation/choices.ts';
import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { useOnResume } from './useOnResume.ts';

const isOpen = (tab: NavTab, { tabs }: Stack): boolean => tabs.current === tab;

/** Calls the function when the tab opens, and when the member returns to the app with it open. */
export function useOnTabOpened(tab: NavTab, load: () => void): void {
  const run = useEffectEvent(load);
  useEffect(() => {
    if (isOpen(tab, currentStack())) run();
    return subscribeToStack((stack, previous) => {
      if (isOpen(tab, stack) && !isOpen(tab, previous)) run();
    });
  }, [tab]);
  useOnResume(() => {
    if (isOpen(tab, currentStack())) load();
  });
}
