import { scrollParentOf } from '../screen/scrollParentOf.ts';

const CLEARANCE = 8;

/**
 * Finds the sticky element that covers the top of an element, such as a search field or a heading.
 */
function coverOf(element: Element) {
  const { left, width, top } = element.getBoundingClientRect();
  let seen = document.elementFromPoint(left + width / 2, top + 1) as HTMLElement | null;
  let end = 0; // the lowest edge so far, because some sticky elements have a height of 0
  while (seen && !seen.contains(element)) {
    end = Math.max(end, seen.getBoundingClientRect().bottom);
    const style = getComputedStyle(seen);
    if (style.position === 'sticky' && style.top !== 'auto')
      return { page: scrollParentOf(seen), end };
    seen = seen.parentElement;
  }
  return undefined;
}

/**
 * Scrolls to the focused element, and shows the focus ring, but only for members who use the
 * keyboard. The browser's own scrolling isn't sufficient: it stops at the edge of a card, and
 * ignores sticky elements in a list.
 */
export function keepFocusInSight(): () => void {
  const controller = new AbortController();
  const options = { signal: controller.signal, capture: true };
  let usesKeys = false;
  let isHidingRing = false;
  addEventListener('pointerdown', () => (usesKeys = false), options);
  const noteKey = ({ target }: KeyboardEvent) => {
    usesKeys = true;
    // A new page has the focus as a whole, but keys scroll only the focused element and its
    // ancestors.
    if (target instanceof HTMLElement && target.matches('[data-frame]'))
      target.querySelector('main')?.focus({ preventScroll: true });
  };
  addEventListener('keydown', noteKey, options);
  const show = ({ target }: FocusEvent) => {
    // A new page gets the focus as a whole. Scrolling to it would delay its rendering.
    const hasFocusRing =
      target instanceof HTMLElement && target.matches(':focus-visible:not([data-frame], main)');
    if (!hasFocusRing) return;
    if (!usesKeys && target.matches('button, a')) {
      if (isHidingRing) return; // an older browser shows the ring anyway: don't try again
      isHidingRing = true;
      // Hide the focus ring: Safari shows it on the first item of a menu that opens after a tap,
      // and other browsers on a tooltip.
      target.blur();
      target.focus({ preventScroll: true, focusVisible: false });
      isHidingRing = false;
      return;
    }
    target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    // Check several times, because the heading of a list only sticks when its first row is near.
    for (let times = 0; times < 3; times += 1) {
      const cover = coverOf(target);
      if (!cover) return;
      const missing = target.getBoundingClientRect().top - cover.end - CLEARANCE;
      cover.page.scrollBy({ top: missing, behavior: 'instant' });
    }
  };
  addEventListener('focusin', show, options);
  return () => controller.abort();
}
