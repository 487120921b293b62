import { useCallback, useState } from 'react';
import { useStack } from '#navigation/currentStack.ts';
import { isOpen, nextFrames } from './frames.ts';
import { PageFrame } from './PageFrame.tsx';
import css from './PageStack.module.css';

/** All open pages on each other, with the one that is on its way out. */
export function PageStack() {
  const { pages } = useStack();
  const [drawn, setDrawn] = useState(() => ({ pages, frames: nextFrames([], pages) }));
  if (drawn.pages !== pages) setDrawn({ pages, frames: nextFrames(drawn.frames, pages) });
  const dropLeft = useCallback(
    () => setDrawn(({ pages, frames }) => ({ pages, frames: frames.filter(isOpen) })),
    [],
  );
  return (
    <div className={css.stack}>
      {drawn.frames.map((frame) => (
        <PageFrame
          key={frame.page.id}
          frame={frame}
          isTop={frame.page.id === pages.at(-1)?.id}
          onMoved={dropLeft}
        />
      ))}
    </div>
  );
}
