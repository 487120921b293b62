import { memo, useDeferredValue, useMemo, useRef } from 'react';
import { closePage } from '#navigation/navigator.ts';
import { PageContext } from '#navigation/pageLife.ts';
import type { Page } from '#navigation/pages.ts';
import { transitionOf } from '#navigation/transitions.ts';
import { screenOf } from '../routes/screens.ts';
import type { Frame } from './frames.ts';
import { isOpen } from './frames.ts';
import { LoadedScreen, placeholder } from './LoadedScreen.tsx';
import css from './PageFrame.module.css';
import { useFocusOnTop } from './useFocusOnTop.ts';

/** Drawn once a page: what moves or covers it does not draw its screen again. */
const PageContent = memo(function PageContent({ page }: { readonly page: Page }) {
  const load = screenOf(page.name);
  if (!load) return <LoadedScreen load={placeholder} given={{ name: page.name }} />;
  const close = (result?: unknown) => closePage(page, result);
  return <LoadedScreen load={load} given={{ ...page.values, close }} />;
});

interface PageFrameProps {
  readonly frame: Frame;
  readonly isTop: boolean;
  readonly onMoved: () => void;
}

/** One page of the stack. Covered ones stay alive and laid out, out of reach. */
export const PageFrame = memo(function PageFrame({ frame, isTop, onMoved }: PageFrameProps) {
  const { page, movement } = frame;
  const element = useRef<HTMLElement>(null);
  useFocusOnTop(element, isTop);
  // Where a deep address opens several pages at once, the member first sees the top one.
  const isDrawn = useDeferredValue(true, isTop);
  const isLeft = !isOpen(frame);
  const life = useMemo(
    () => ({ place: page.id, isVisible: isTop, isLeft }),
    [page.id, isTop, isLeft],
  );
  return (
    <section
      ref={element}
      tabIndex={-1}
      inert={!isTop}
      data-page={page.name}
      data-transition={transitionOf(page)}
      data-movement={movement}
      className={`${css.page} ${isTop || isLeft ? '' : css.covered}`}
      onAnimationEnd={(event) => event.target === event.currentTarget && onMoved()}
    >
      <PageContext value={life}>{isDrawn && <PageContent page={page} />}</PageContext>
    </section>
  );
});
