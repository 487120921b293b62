import type { Page } from '#navigation/pages.ts';

/** A page as it is drawn. */
export interface Frame {
  /** The page's id, and more if the page returns before its last frame is gone. */
  readonly key: string;
  readonly page: Page;
  /** `replaced`: waits unmoved below the page that takes its place. */
  readonly movement: 'none' | 'entering' | 'leaving' | 'replaced';
}

/** Whether the page is on the stack, and not only drawn until a movement ends. */
export const isOpen = ({ movement }: Frame): boolean =>
  movement === 'none' || movement === 'entering';

/** A page that returns starts again: what it did before ended when the member left. */
function newKey(before: readonly Frame[], { id }: Page): string {
  const last = before.findLast(({ page }) => page.id === id);
  return last ? `${last.key}+` : id;
}

/** What is drawn once these pages are open: they, and the page that was on top if it is gone. */
export function nextFrames(before: readonly Frame[], pages: readonly Page[]): readonly Frame[] {
  const open = before.filter(isOpen);
  const isNewStack = open[0]?.page.id !== pages[0]?.id;
  const frames = pages.map((page, at): Frame => {
    const known = open.find((frame) => frame.page.id === page.id);
    const isArriving = !isNewStack && at === pages.length - 1;
    return known ?? { key: newKey(before, page), page, movement: isArriving ? 'entering' : 'none' };
  });
  const last = open.at(-1);
  const top = frames.at(-1);
  if (isNewStack || !last || !top || frames.includes(last)) return frames;
  if (open.includes(top)) return [...frames, { ...last, movement: 'leaving' }];
  return [...frames.slice(0, -1), { ...last, movement: 'replaced' }, top];
}
