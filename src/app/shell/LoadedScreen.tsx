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

/** A browser doesn't ask again for code that it could not get, except when the page is loaded anew. */
const MissingScreen = () => (
  <PageScaffold>
    <LoadErrorPanel onRetry={() => runWhenOnline(() => location.reload())} />
  </PageScaffold>
);

const loading = new Map<LoadScreen, ReturnType<LoadScreen>>();
const loaded = new Map<LoadScreen, FunctionComponent<never>>();

/** Gives the same promise to all who ask for a screen. */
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
 * The screen as soon as it is there: React's own way would show a waiting sign for 300 ms at least.
 * If the member has left by then, the page doesn't start anymore.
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
  /** True if the page begins with a picture, whose place is dark from the start. */
  readonly hasPicture?: boolean | undefined;
}

/** Most code is there at once. A longer wait has a way back. */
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

/** Keeps a screen's troubles to itself: the wait for code, and faults. */
export const Troubles = ({ children }: { readonly children: ReactNode }) => (
  <ErrorBoundary frame={PageScaffold}>
    <Suspense fallback={<ComingScreen />}>{children}</Suspense>
  </ErrorBoundary>
);

interface LoadedScreenProps extends ComingScreenProps {
  readonly load: LoadScreen;
  /** What the screen gets. */
  readonly given: object;
}

/** A screen whose code may still have to come. For another screen it needs another `key`. */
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
