import type { FunctionComponent } from 'react';
import { createElement, Suspense, use } from 'react';
import { runWhenOnline } from '#design/controls/runWhenOnline.ts';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { Waiting } from '#design/screen/Loaded.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { reportCaughtError } from '#telemetry/errorReports.ts';

export type LoadScreen = () => Promise<FunctionComponent<never>>;

/** Opens in the place of a screen that is not there yet. */
export const placeholder = async () => (await import('./Placeholder.tsx')).Placeholder;

/** A browser doesn't ask again for code that it could not get, except when the page is loaded anew. */
const MissingScreen = () => (
  <LoadErrorPanel onRetry={() => runWhenOnline(() => location.reload())} />
);

const loaded = new Map<LoadScreen, ReturnType<LoadScreen>>();

/** Gives the same promise to all who ask for a screen. */
export function loadOnce(load: LoadScreen): ReturnType<LoadScreen> {
  const known = loaded.get(load);
  if (known) return known;
  const screen = load().catch((error: unknown) => {
    reportCaughtError(error);
    return MissingScreen;
  });
  loaded.set(load, screen);
  // Without these two, by which React knows a kept promise, it would wait a moment all the same.
  void screen.then((value) => Object.assign(screen, { status: 'fulfilled', value }));
  return screen;
}

interface LoadedScreenProps {
  readonly load: LoadScreen;
  /** What the screen gets. */
  readonly given: object;
}

const Screen = ({ load, given }: LoadedScreenProps) =>
  createElement(use(loadOnce(load)) as FunctionComponent, given);

/** A screen that keeps its troubles to itself: the wait for its code, and its faults. */
export const LoadedScreen = (props: LoadedScreenProps) => (
  <ErrorBoundary>
    <Suspense fallback={<Waiting />}>
      <Screen {...props} />
    </Suspense>
  </ErrorBoundary>
);
