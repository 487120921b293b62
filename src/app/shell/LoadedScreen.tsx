import type { FunctionComponent } from 'react';
import { createElement, Suspense, use } from 'react';
import { runWhenOnline } from '#design/controls/runWhenOnline.ts';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { Waiting } from '#design/screen/Loaded.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { reportCaughtError } from '#telemetry/errorReports.ts';

export type LoadScreen<Props = never> = () => Promise<FunctionComponent<Props>>;

/** Opens in the place of a screen that is not there yet. */
export const placeholder = async () => (await import('./Placeholder.tsx')).Placeholder;

/** A browser doesn't ask again for code that it could not get, except when the page is loaded anew. */
const MissingScreen = () => (
  <LoadErrorPanel onRetry={() => runWhenOnline(() => location.reload())} />
);

const loaded = new Map<LoadScreen, ReturnType<LoadScreen>>();
/** React would wait a moment even for a promise that is long kept. */
const ready = new Map<LoadScreen, FunctionComponent>();

/** Gives the same promise to all who ask for a screen. */
export function loadOnce(load: LoadScreen): ReturnType<LoadScreen> {
  const screen =
    loaded.get(load) ??
    load().catch((error: unknown) => {
      reportCaughtError(error);
      return MissingScreen;
    });
  loaded.set(load, screen);
  void screen.then((component) => ready.set(load, component as FunctionComponent));
  return screen;
}

interface LoadedScreenProps {
  readonly load: LoadScreen;
  /** What the screen gets. */
  readonly given: object;
}

const Screen = ({ load, given }: LoadedScreenProps) =>
  createElement(ready.get(load) ?? (use(loadOnce(load)) as FunctionComponent), given);

/** A screen that keeps its troubles to itself: the wait for its code, and its faults. */
export const LoadedScreen = (props: LoadedScreenProps) => (
  <ErrorBoundary>
    <Suspense fallback={<Waiting />}>
      <Screen {...props} />
    </Suspense>
  </ErrorBoundary>
);
