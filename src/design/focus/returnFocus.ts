const STOPS = 'button:enabled, a[href], input:enabled, textarea:enabled, summary, [tabindex="0"]';

/** Where the focus goes back to on a page: to what had it last, else to what stands nearest to where that was. */
const waysBack = new WeakMap<Element, readonly HTMLElement[]>();

/** What is covered, hidden or closed. A covered page is `inert` only a moment later. */
export const OUT_OF_REACH = '[inert], [data-frame][aria-hidden=true], dialog:not([open])';

/** The page or dialog around an element. */
export const pageOf = (element: Element): HTMLElement =>
  element.closest<HTMLElement>('dialog, [data-frame]') ?? document.body;

/** Whether the keyboard and the screen reader are nowhere, or on what is now covered or closed. */
function isFocusLost(): boolean {
  const { activeElement, body } = document;
  return activeElement === body || !!activeElement?.closest(OUT_OF_REACH);
}

/**
 * Remembers what has the focus on a page that is about to be covered. A text field won't get it back, since the
 * phone's keyboard would rise.
 */
export function rememberFocus(page: HTMLElement): void {
  const focused = document.activeElement as HTMLElement;
  if (page.contains(focused) && focused.matches('button, a')) waysBack.set(page, [focused]);
  else if (!focused.closest('dialog')) waysBack.delete(page);
}

/** Takes the focus back to a page if it is nowhere. */
export function returnFocus(page: HTMLElement): void {
  if (!isFocusLost()) return;
  const isThere = (one: HTMLElement) => one.isConnected && !one.closest('[inert], :disabled');
  waysBack.get(page)?.find(isThere)?.focus({ preventScroll: true });
  if (isFocusLost()) page.focus({ preventScroll: true });
}

/** Finds what comes next on the page, else what came before, for an element that is about to go with the focus. */
export function passFocusOn(gone: HTMLElement): void {
  const page = pageOf(gone);
  const hasFocus = gone === document.activeElement;
  if (!hasFocus && waysBack.get(page)?.[0] !== gone) return;
  const stops = Array.from(page.querySelectorAll<HTMLElement>(STOPS));
  const at = stops.indexOf(gone);
  waysBack.set(page, [...stops.slice(at + 1), ...stops.slice(0, at).toReversed()]);
  // By then it is known what else has gone with it, and whether the page has led them on by itself.
  if (hasFocus) queueMicrotask(() => returnFocus(page));
}
