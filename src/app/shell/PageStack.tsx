import { useCallback, useState } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { levelsAt } from '#navigation/backHandlers.ts';
import type { Page } from '#navigation/pages.ts';
import { PageFrame } from './PageFrame.tsx';
import css from './PageStack.module.css';
import { isOpen, nextRenderedPages } from './renderedPages.ts';

/**
 * Number of pages at the top that stay rendered, besides the first page. The pages between them
 * render again when the member goes back to them.
 */
const MAX_ALIVE = 15;

/** Shows pages on top of each other, and a closed page until its animation ends. */
export function PageStack({ pages }: { readonly pages: readonly Page[] }) {
  const [rendered, setRendered] = useState(() => ({ pages, frames: nextRenderedPages([], pages) }));
  if (rendered.pages !== pages)
    setRendered({ pages, frames: nextRenderedPages(rendered.frames, pages) });
  const removeClosed = useCallback(
    () => setRendered(({ pages, frames }) => ({ pages, frames: frames.filter(isOpen) })),
    [],
  );
  const { frames } = rendered;
  // Block taps while a page closes. Otherwise, a double tap on Back would also reach the page
  // below.
  const isClosing = frames.some(({ movement }) => movement === 'leaving');
  return (
    <div className={css.stack} data-testid="e2e:helpers">
      {frames.map((frame, index) => (
        <PageFrame
          key={frame.key}
          frame={frame}
          isTop={frame.page.id === pages.at(-1)?.id}
          // Pages that handle Back may contain unsaved input, such as a draft. Keep them.
          isAlive={index === 0 || frames.length - index <= MAX_ALIVE || levelsAt(frame.page.id) > 0}
          onMoved={removeClosed}
        />
      ))}
      {isClosing && <TapShield />}
    </div>
  );
}
