import type { ReactNode } from 'react';
import { memo, startTransition, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useKeysOnTop } from '#design/hooks/useKeysOnTop.ts';
import { GestureRegion } from '#design/motion/GestureRegion.tsx';
import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { commonTexts } from '#l10n/common.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import css from './Story.module.css';
import type { StoryPageSpec } from './StoryPage.tsx';
import { StoryPage } from './StoryPage.tsx';

interface StoryProps<Page extends StoryPageSpec> {
  readonly testKey: string;
  readonly pages: readonly Page[];
  readonly current: number;
  readonly onShow: (page: number) => void;
  /** Called when the time of the page is over. */
  readonly onOver: () => void;
  /** Buttons in the top bar. */
  readonly actions: ReactNode;
  /** Renders a page. Pages re-render only if this function changes. */
  readonly children: (page: Page) => ReactNode;
}

interface ContentProps {
  readonly page: StoryPageSpec;
  readonly render: (page: never) => ReactNode;
}

const Content = memo(({ page, render }: ContentProps) => render(page as never));

/**
 * Delay before a page is announced, in milliseconds. If the member changes pages quickly, only the
 * last one is announced.
 */
const TURNED_MS = 300;

/**
 * Delay before the next page is rendered in advance, in milliseconds. Most elements of the current
 * page have appeared after this time.
 */
const QUIET_MS = 1_500;

/**
 * Shows pages that change automatically. Holding a page pauses it. Taps and arrow keys change the
 * page.
 */
export function Story<Page extends StoryPageSpec>(story: StoryProps<Page>) {
  const { testKey, pages, current, onShow, onOver, actions, children } = story;
  const view = useRef<HTMLElement>(null);
  const [isHeld, hold] = useState(false);
  /** Stops the automatic change of pages, for members who need more time. */
  const [isPaused, pause] = useState(false);
  const isVisible = usePageVisible();
  const isInFront = useSyncExternalStore(subscribeToAppLifecycle, appLifecycle) === 'resumed';
  const [ready, setReady] = useState(current);
  useEffect(() => {
    const timer = setTimeout(() => startTransition(() => setReady(current + 1)), QUIET_MS);
    return () => clearTimeout(timer);
  }, [current]);
  /** Announces the current page to screen readers. */
  const spoken = useRef<HTMLOutputElement>(null);
  useEffect(() => {
    const timer = setTimeout(() => {
      // The page may be missing: React removes it before it clears this timer.
      const page = view.current?.querySelector<HTMLElement>('section:not([inert])');
      if (page) spoken.current!.textContent = page.innerText;
    }, TURNED_MS);
    return () => clearTimeout(timer);
  }, [current]);
  /**
   * Part of the pages' keys. When the member goes back, it changes, so that the animations restart.
   */
  const [returns, setReturns] = useState(0);
  const showPage = (by: -1 | 1) => {
    if (!pages[current + by]) return;
    if (by < 0) setReturns(returns + 1);
    onShow(current + by);
  };
  useKeysOnTop(({ key }) => {
    if (key === 'ArrowLeft') showPage(-1);
    if (key === 'ArrowRight') showPage(1);
  });

  return (
    <main ref={view} data-testid={testKey} className={css.story}>
      <GestureRegion
        className={css.pages}
        onTap={({ x }) => showPage(x < view.current!.clientWidth / 2 ? -1 : 1)}
        onHold={hold}
      >
        {pages.map(
          (page, index) =>
            index >= Math.min(current, ready - 1) &&
            index <= Math.max(current, ready) && (
              <StoryPage
                key={`${page.name} ${returns}`}
                page={page}
                isCurrent={index === current}
                isPaused={isPaused}
                isRunning={index <= current && isVisible && isInFront && !isHeld}
                pageIndex={index}
                count={pages.length}
                onOver={onOver}
              >
                <Content page={page} render={children} />
              </StoryPage>
            ),
        )}
      </GestureRegion>
      <output ref={spoken} className="onlyHeard" />
      <header className={css.bar}>{actions}</header>
      <nav className={css.turns}>
        <Tappable onTap={current > 0 ? () => showPage(-1) : undefined}>{commonTexts.back}</Tappable>
        <Tappable onTap={() => pause(!isPaused)}>
          {isPaused ? commonTexts.play : commonTexts.pause}
        </Tappable>
        <Tappable onTap={pages[current + 1] && (() => showPage(1))}>{commonTexts.next}</Tappable>
      </nav>
    </main>
  );
}
