/*
 * Renders every page out of sight, waits until the content of all of them has arrived, and then
 * turns them into images together. Each `StillPicture` reports its own element, and
 * `StillPictures` collects these until the set is complete.
 */
import type { ReactNode } from 'react';
import { useRef } from 'react';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { PendingContent, usePendingContent } from '#design/images/pendingContent.ts';
import { renderToImage } from '#design/images/renderToImage.ts';
import css from './Still.module.css';

interface StillPictureProps {
  readonly onWhole: (still: HTMLElement) => void;
  readonly children: ReactNode;
}

function StillPicture({ onWhole, children }: StillPictureProps) {
  const still = useRef<HTMLDivElement>(null);
  const [arrival, report] = usePendingContent();
  // Drawing earlier would miss images that are still loading. The first child is passed on,
  // without the hidden wrapper, so each still must render an element.
  useEffectWhen(arrival !== 'awaited', () =>
    onWhole(still.current!.firstElementChild as HTMLElement),
  );
  return (
    <div ref={still} className={css.hidden}>
      <PendingContent value={report}>{children}</PendingContent>
    </div>
  );
}

interface StillPicturesProps {
  readonly stills: readonly ReactNode[];
  readonly onDrawn: (pictures: Promise<readonly Blob[]>) => void;
}

/** Creates images of the pages. Renders them hidden behind the current page. */
export function StillPictures({ stills, onDrawn }: StillPicturesProps) {
  // Keyed by index because pages can finish in any order. If they arrive as 2, 0, 1, the third
  // arrival starts the drawing, and the blobs still come out as 0, 1, 2.
  const whole = useRef(new Map<number, HTMLElement>());
  const add = (index: number, still: HTMLElement) => {
    whole.current.set(index, still);
    if (whole.current.size < stills.length) return;
    onDrawn(Promise.all(stills.map((_, position) => renderToImage(whole.current.get(position)!))));
  };
  return (
    <div inert aria-hidden>
      {stills.map((still, index) => (
        <StillPicture key={index} onWhole={(view) => add(index, view)}>
          {still}
        </StillPicture>
      ))}
    </div>
  );
}
