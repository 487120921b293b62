const STOPS = 'button:enabled, a[href], input:enabled, textarea:enabled, summary, [tabindex="0"]';

/**
 * The elements that can get the focus back, by page: the last focused one, or its neighbors if it
 * was removed.
 */
const returnTargets = new WeakMap<Element, readonly HTMLElement[]>();

/**
 * Selector for covered, hidden and closed elements. A covered page becomes `inert` only a moment
 * later.
 */
export const UNREACHABLE_SELECTOR = '[inert], [data-frame][aria-hidden=true], dialog:not([open])';

/** Returns the page or dialog that contains an element. */
export const pageOf = (element: Element): HTMLElement =>
  element.closest<HTMLElement>('dialog, [data-frame]') ?? document.body;

/** True if no element has the focus, or only one that is now covered or closed. */
function isFocusLost(): boolean {
  const { activeElement, body } = document;
  return activeElement === body || !!activeElement?.closest(UNREACHABLE_SELECTOR);
}

/**
 * Stores the focused element of a page that is about to be covered. Text fields are left out,
 * because they would open the on-screen keyboard when the member returns.
 */
export function rememberFocus(page: HTMLElement): void {
  const focused = document.activeElement as HTMLElement;
  if (page.contains(focused) && focused.matches('button, a')) returnTargets.set(page, [focused]);
  else if (!focused.closest('dialog')) returnTargets.delete(page);
}

/** Returns the focus to a page if no reachable element has it. */
export function returnFocus(page: HTMLElement): void {
  if (!isFocusLost()) return;
  const isThere = (one: HTMLElement) => one.isConnected && !one.closest('[inert], :disabled');
  returnTargets.get(page)?.find(isThere)?.focus({ preventScroll: true });
  if (isFocusLost()) page.focus({ preventScroll: true });
}

/**
 * Moves the focus to the next element of the page, or to the previous one, when the focused element
 * is removed.
 */
export function focusNeighborOf(removed: HTMLElement): void {
  const page = pageOf(removed);
  const hasFocus = removed === document.activeElement;
  if (!hasFocus && returnTargets.get(page)?.[0] !== removed) return;
  const stops = Array.from(page.querySelectorAll<HTMLElement>(STOPS));
  const index = stops.indexOf(removed);
  returnTargets.set(page, [...stops.slice(index + 1), ...stops.slice(0, index).toReversed()]);
  // Wait for the DOM update: other elements may be removed, too, or the page may move the focus
  // itself.
  if (hasFocus) queueMicrotask(() => returnFocus(page));
}
