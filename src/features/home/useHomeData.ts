import { useEffect } from 'react';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { startSpan } from '#telemetry/spans.ts';
import { loadHomeData } from './homeData.ts';

const isHomeTabOpen = ({ tabs }: Stack): boolean => tabs.current === 'home';

/** Asks for what the home tab shows: now, and whenever the member comes back to the tab or to the app. */
export function useHomeData(): void {
  useEffect(() => {
    const end = startSpan('loadHomeData');
    loadHomeData();
    end();
    return followStack((present, before) => {
      if (isHomeTabOpen(present) && !isHomeTabOpen(before)) loadHomeData();
    });
  }, []);
  useOnResume(() => {
    if (isHomeTabOpen(currentStack())) loadHomeData();
  });
}
