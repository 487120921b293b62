import { scrollerAround } from '../screen/scrollerAround.ts';

const CLEARANCE = 8;

/** What sticks above a list and now covers the beginning of an element: a search field, a heading. */
function coverOf(element: Element) {
  const { left, width, top } = element.getBoundingClientRect();
  let seen = document.elementFromPoint(left + width / 2, top + 1) as HTMLElement | null;
  let end = 0; // some take no room themselves, only what is in them does
  while (seen && !seen.contains(element)) {
    end = Math.max(end, seen.getBoundingClientRect().bottom);
    const style = getComputedStyle(seen);
    if (style.position === 'sticky' && style.top !== 'auto')
      return { page: scrollerAround(seen), end };
    seen = seen.parentElement;
  }
  return undefined;
}

/**
 * Shows who goes by keyboard, and nobody else, where they are. The browser itself takes the edge of a card
 * for the card, and knows only what covers every page.
 */
export function keepFocusInSight(): () => void {
  const gone = new AbortController();
  const options = { signal: gone.signal, capture: true };
  let usesKeys = false;
  let isUnframing = false;
  addEventListener('pointerdown', () => (usesKeys = false), options);
  const noteKey = ({ target }: KeyboardEvent) => {
    usesKeys = true;
    // A page that has opened has the focus as a whole, but keys scroll only what has it or lies around it.
    if (target instanceof HTMLElement && target.matches('[data-frame]'))
      target.querySelector('main')?.focus({ preventScroll: true });
  };
  addEventListener('keydown', noteKey, options);
  const show = ({ target }: FocusEvent) => {
    // A page that opens takes the focus as a whole: looking for it would hold up its drawing.
    const isMeant =
      target instanceof HTMLElement && target.matches(':focus-visible:not([data-frame], main)');
    if (!isMeant) return;
    if (!usesKeys && target.matches('button, a')) {
      if (isUnframing) return; // an older browser, which frames it all the same
      isUnframing = true;
      // Safari would frame the first item of each menu that a finger opens, others that of a hint.
      target.blur();
      target.focus({ preventScroll: true, focusVisible: false });
      isUnframing = false;
      return;
    }
    target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    // The heading of a list comes only once its first row is near.
    for (let times = 0; times < 3; times += 1) {
      const cover = coverOf(target);
      if (!cover) return;
      const missing = target.getBoundingClientRect().top - cover.end - CLEARANCE;
      cover.page.scrollBy({ top: missing, behavior: 'instant' });
    }
  };
  addEventListener('focusin', show, options);
  return () => gone.abort();
}
