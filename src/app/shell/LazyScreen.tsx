import type { FunctionComponent, ReactNode } from 'react';
import { createElement, Suspense, useContext, useEffect, useState } from 'react';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { ErrorBoundary } from '#design/screen/ErrorBoundary.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PictureHeader } from '#design/screen/PictureHeader.tsx';
import { PageContext } from '#navigation/pageContext.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

export type ScreenLoader = () => Promise<FunctionComponent<never>>;

/**
 * Shown if the code of a screen can't be loaded. "Try Again" reloads the page, because browsers
 * don't request failed modules again.
 */
const MissingScreen = () => (
  <PageScaffold>
    <LoadErrorPanel onRetry={() => runWhenOnline(() => location.reload())} />
  </PageScaffold>
);

const loading = new Map<ScreenLoader, ReturnType<ScreenLoader>>();
const loaded = new Map<ScreenLoader, FunctionComponent<never>>();

/** Loads a screen, and returns the same promise to all callers. */
export function loadOnce(load: ScreenLoader): ReturnType<ScreenLoader> {
  const pendingScreen = loading.get(load);
  if (pendingScreen) return pendingScreen;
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
function useScreen(load: ScreenLoader): FunctionComponent<never> | undefined {
  const { isClosing } = useContext(PageContext);
  const [screen, setScreen] = useState(() => loaded.get(load));
  useEffect(() => {
    if (screen || isClosing) return;
    let isCanceled = false;
    void loadOnce(load).then((component) => !isCanceled && setScreen(() => component));
    return () => {
      isCanceled = true;
    };
  }, [load, screen, isClosing]);
  return screen;
}

/** Keeps a new page and its tap shield from starting until the element is removed. */
function holdPage(element: HTMLElement): () => void {
  const moves = element.closest('[data-frame]')!.getAnimations({ subtree: true });
  for (const move of moves) move.pause();
  return () => {
    for (const move of moves) if (move.playState === 'paused') move.play();
  };
}

const HEADER_DELAY_MS = 350;

interface LoadingScreenProps {
  /** True if the page starts with an image. The place of the image is dark from the start. */
  readonly hasImage?: boolean | undefined;
}

/**
 * Shown while the code of a screen loads. Most code loads so quickly that the page can wait for it.
 * Otherwise, the page appears with a Back button after a short delay.
 */
function LoadingScreen({ hasImage = false }: LoadingScreenProps) {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), HEADER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
  if (!isLate) return <i ref={holdPage} hidden />;
  return (
    <PageScaffold
      header={hasImage && <PictureHeader picture={null} />}
      dark={hasImage ? 'header' : undefined}
    >
      <PageSpinner />
    </PageScaffold>
  );
}

/** An error boundary for a screen. Also shows a loading state while code is loaded. */
export const ScreenBoundary = ({ children }: { readonly children: ReactNode }) => (
  <ErrorBoundary frame={PageScaffold}>
    <Suspense fallback={<LoadingScreen />}>{children}</Suspense>
  </ErrorBoundary>
);

interface LazyScreenProps extends LoadingScreenProps {
  readonly load: ScreenLoader;
  /** The props of the screen. */
  readonly props: object;
}

/** A screen whose code is loaded on demand. Needs a different `key` for each screen. */
export function LazyScreen({ load, props, hasImage }: LazyScreenProps) {
  const screen = useScreen(load);
  return (
    <ScreenBoundary>
      {screen ? (
        createElement(screen as FunctionComponent, props)
      ) : (
        <LoadingScreen hasImage={hasImage} />
      )}
    </ScreenBoundary>
  );
}
