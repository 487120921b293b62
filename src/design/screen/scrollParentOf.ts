/** Returns the element that scrolls the given one: usually its page. */
export function scrollParentOf(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return getComputedStyle(parent).overflowY === 'visible' ? scrollParentOf(parent) : parent;
}
