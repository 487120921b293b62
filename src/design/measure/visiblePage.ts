/**
 * Returns the distance from one page to the next. It is calculated from all pages, because the
 * browser rounds the offset of each.
 */
function pitchOf({ children }: Element): number {
  const pages = children as HTMLCollectionOf<HTMLElement>;
  const last = pages.length - 1;
  return last > 0 ? (pages[last]!.offsetLeft - pages[0]!.offsetLeft) / last : 0;
}

/**
 * Returns the index of the visible child of a horizontal scroller. Between two children, it is a
 * fraction, such as 1.4. All children must have the same width. The index always exists, although
 * an iPhone can scroll beyond the ends.
 */
export function visiblePageIndex(row: Element): number {
  const pitch = pitchOf(row);
  return pitch > 0 ? Math.min(Math.max(row.scrollLeft / pitch, 0), row.childElementCount - 1) : 0;
}

export function scrollToPage(row: Element, page: number, behavior: ScrollBehavior = 'auto'): void {
  row.scrollTo({ left: page * pitchOf(row), behavior });
}
