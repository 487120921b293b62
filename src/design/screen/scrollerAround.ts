/** What scrolls an element: its page, unless something closer does. */
export function scrollerAround(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return getComputedStyle(parent).overflowY === 'visible' ? scrollerAround(parent) : parent;
}
