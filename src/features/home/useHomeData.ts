import { useEffect } from 'react';
import type { Load } from '#design/screen/useLoad.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { startSpan } from '#telemetry/spans.ts';
import { loadLatestCoachingCues } from './alerts/coachingCues.ts';
import { loadHomeData } from './homeData.ts';

const isHomeTabOpen = ({ tabs }: Stack): boolean => tabs.current === 'home';

/** The films of the latest workout can only be asked for when it is known. */
async function loadHome() {
  const end = startSpan('loadHomeData');
  const answers = await loadHomeData();
  await loadLatestCoachingCues();
  end();
  return answers;
}

/** Asks for what the home tab shows: now, and whenever the member comes back to the tab or to the app. */
export function useHomeData(): Load {
  useEffect(
    () =>
      followStack((present, before) => {
        if (isHomeTabOpen(present) && !isHomeTabOpen(before)) void loadHome();
      }),
    [],
  );
  useOnResume(() => {
    if (isHomeTabOpen(currentStack())) void loadHome();
  });
  return useLoad(loadHome);
}
