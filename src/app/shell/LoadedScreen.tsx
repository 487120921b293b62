import type { FunctionComponent, ReactNode } from 'react';
import { createElement, Suspense, useContext, useEffect, useState } from 'react';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { Waiting } from '#design/screen/Loaded.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { PageContext } from '#navigation/pageLife.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

export type LoadScreen = () => Promise<FunctionComponent<never>>;

/**
 * Shown if the code of a screen can't be loaded. "Try Again" reloads the page, because browsers
 * don't request failed modules again.
 */
const MissingScreen = () => (
  <PageScaffold>
    <LoadErrorPanel onRetry={() => runWhenOnline(() => location.reload())} />
  </PageScaffold>
);

const loading = new Map<LoadScreen, ReturnType<LoadScreen>>();
const loaded = new Map<LoadScreen, FunctionComponent<never>>();

/** Loads a screen, and returns the same promise to all callers. */
export function loadOnce(load: LoadScreen): ReturnType<LoadScreen> {
  const known = loading.get(load);
  if (known) return known;
  const screen = load().catch((error: unknown) => {
    reportCaughtError(error);
    return MissingScreen;
  });
  loading.set(load, screen);
  void screen.then((component) => loaded.set(load, component));
  return screen;
}

/**
 * Returns the screen once its code is loaded. Doesn't suspend, because React would then show a
 * spinner for at least 300 ms. If the member leaves the page first, the screen doesn't start.
 */
function useScreen(load: LoadScreen): FunctionComponent<never> | undefined {
  const { isLeft } = useContext(PageContext);
  const [screen, setScreen] = useState(() => loaded.get(load));
  useEffect(() => {
    if (screen || isLeft) return;
    let isOver = false;
    void loadOnce(load).then((component) => !isOver && setScreen(() => component));
    return () => {
      isOver = true;
    };
  }, [load, screen, isLeft]);
  return screen;
}

const LATE_MS = 350;

interface ComingScreenProps {
  /** True if the page starts with an image. The place of the image is dark from the start. */
  readonly hasPicture?: boolean | undefined;
}

/** Shown while the code of a screen loads. After a short delay, it has a Back button. */
function ComingScreen({ hasPicture = false }: ComingScreenProps) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), LATE_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isLate && !hasPicture) return <Waiting />;
  return (
    <PageScaffold
      header={hasPicture && <PictureHeader picture={null} />}
      dark={hasPicture ? 'header' : undefined}
    >
      <Waiting />
    </PageScaffold>
  );
}

/** An error boundary for a screen. Also shows a loading state while code is loaded. */
export const Troubles = ({ children }: { readonly children: ReactNode }) => (
  <ErrorBoundary frame={PageScaffold}>
    <Suspense fallback={<ComingScreen />}>{children}</Suspense>
  </ErrorBoundary>
);

interface LoadedScreenProps extends ComingScreenProps {
  readonly load: LoadScreen;
  /** The props of the screen. */
  readonly given: object;
}

/** A screen whose code is loaded on demand. Needs a different `key` for each screen. */
export function LoadedScreen({ load, given, hasPicture }: LoadedScreenProps) {
  const screen = useScreen(load);
  return (
    <Troubles>
      {screen ? (
        createElement(screen as FunctionComponent, given)
      ) : (
        <ComingScreen hasPicture={hasPicture} />
      )}
    </Troubles>
  );
}
