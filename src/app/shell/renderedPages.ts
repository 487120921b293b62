import type { Page } from '#navigation/pages.ts';

/** A rendered page with its animation. */
export interface RenderedPage {
  /**
   * The page's id, with a suffix if the page was opened again before its last frame was removed.
   */
  readonly key: string;
  readonly page: Page;
  /** `replaced`: stays below the page that replaces it until that has appeared. */
  readonly movement: 'none' | 'entering' | 'leaving' | 'replaced';
}

/** True if the page is on the stack. False if it is only rendered until an animation ends. */
export const isOpen = ({ movement }: RenderedPage): boolean =>
  movement === 'none' || movement === 'entering';

/**
 * Returns the key for a page. If the page returns before its last frame is removed, the key is new,
 * so that the page starts again.
 */
function newKey(previous: readonly RenderedPage[], { id }: Page): string {
  const last = previous.findLast(({ page }) => page.id === id);
  return last ? `${last.key}+` : id;
}

/**
 * Returns the frames to render for these pages. Includes the previous top page if it was closed, so
 * that it can move out.
 */
export function nextRenderedPages(
  previous: readonly RenderedPage[],
  pages: readonly Page[],
): readonly RenderedPage[] {
  const open = previous.filter(isOpen);
  const isNewStack = open[0]?.page.id !== pages[0]?.id;
  const frames = pages.map((page, index): RenderedPage => {
    const existing = open.find((frame) => frame.page.id === page.id);
    const isArriving = !isNewStack && index === pages.length - 1;
    return (
      existing ?? { key: newKey(previous, page), page, movement: isArriving ? 'entering' : 'none' }
    );
  });
  const last = open.at(-1);
  const top = frames.at(-1);
  if (isNewStack || !last || !top || frames.includes(last)) return frames;
  if (open.includes(top)) return [...frames, { ...last, movement: 'leaving' }];
  return [...frames.slice(0, -1), { ...last, movement: 'replaced' }, top];
}
