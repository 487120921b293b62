/** From one to the next. Their own places are told in whole pixels, whose errors would add up. */
function pitchOf({ children }: Element): number {
  const pages = children as HTMLCollectionOf<HTMLElement>;
  const last = pages.length - 1;
  return last > 0 ? (pages[last]!.offsetLeft - pages[0]!.offsetLeft) / last : 0;
}

/**
 * Which child of what scrolls sideways has come to its place, also on the way to the next one: 1.4. All are
 * equally wide. It is one that exists, though on an iPhone a finger can pull them beyond their ends.
 */
export function pageInSight(row: Element): number {
  const pitch = pitchOf(row);
  return pitch > 0 ? Math.min(Math.max(row.scrollLeft / pitch, 0), row.childElementCount - 1) : 0;
}

export function scrollToPage(row: Element, page: number, behavior: ScrollBehavior = 'auto'): void {
  row.scrollTo({ left: page * pitchOf(row), behavior });
}
