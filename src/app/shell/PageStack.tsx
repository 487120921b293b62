import { useCallback, useState } from 'react';
import { levelsAt } from '#navigation/backHandlers.ts';
import type { Page } from '#navigation/pages.ts';
import { isOpen, nextFrames } from './frames.ts';
import { PageFrame } from './PageFrame.tsx';
import css from './PageStack.module.css';

/** So many pages stay alive, and the first. Those between them are drawn anew when Back leads there. */
const MOST_ALIVE = 15;

/** Pages on each other, with the one that is on its way out. */
export function PageStack({ pages }: { readonly pages: readonly Page[] }) {
  const [drawn, setDrawn] = useState(() => ({ pages, frames: nextFrames([], pages) }));
  if (drawn.pages !== pages) setDrawn({ pages, frames: nextFrames(drawn.frames, pages) });
  const dropLeft = useCallback(
    () => setDrawn(({ pages, frames }) => ({ pages, frames: frames.filter(isOpen) })),
    [],
  );
  const { frames } = drawn;
  return (
    <div className={css.stack} data-testid="e2e:helpers">
      {frames.map((frame, at) => (
        <PageFrame
          key={frame.key}
          frame={frame}
          isTop={frame.page.id === pages.at(-1)?.id}
          // What waits for an answer, such as a draft, would be lost.
          isAlive={at === 0 || frames.length - at <= MOST_ALIVE || levelsAt(frame.page.id) > 0}
          onMoved={dropLeft}
        />
      ))}
    </div>
  );
}
