import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import './followDrag.css';

const HOLD_MS = 500;
/** Maximum movement before an element is picked up, in pixels. A longer one is a scroll. */
const REACH = 10;
/** Distance from the edge at which the page starts to scroll, in pixels. */
const EDGE = 46;

/** The position of an item: the index of its block, and its index in the block. */
export interface ItemPlace {
  readonly block: number;
  readonly item: number;
}

interface Drops {
  readonly onItem: (from: ItemPlace, to: ItemPlace) => void;
  /** Called when a block is dropped. Without it, blocks can't be dragged. */
  readonly onBlock?: ((from: number, to: number) => void) | undefined;
}

interface Press {
  readonly element: HTMLElement;
  readonly isOnHandle: boolean;
  readonly x: number;
  readonly y: number;
  /** Distance from the pointer to the center of the element, in pixels. */
  readonly toMiddle: number;
}

const boxOf = (element: Element): DOMRect => element.getBoundingClientRect();

/** Returns the position of a block or item in the scrolled page, before anything moves. */
function placeOf(element: HTMLElement, { scrollTop }: Element) {
  const { top, height } = boxOf(element);
  return { element, top: top + scrollTop, middle: top + scrollTop + height / 2 };
}
type Place = ReturnType<typeof placeOf>;

/** Returns the distance that the page scrolls in 30 ms, in pixels. */
function scrollStep(y: number, top: number, bottom: number): number {
  const [above, below] = [top + EDGE - y, y - (bottom - EDGE)];
  if (above > 0) return -0.3 * Math.max(above, 20);
  return below > 0 ? 0.3 * Math.max(below, 20) : 0;
}

/** Creates a copy of the dragged element, which follows the finger. */
function lift(element: HTMLElement, y: number) {
  const { top, left, width, height } = boxOf(element);
  const proxy = element.cloneNode(true) as HTMLElement;
  proxy.inert = true;
  proxy.dataset['proxy'] = '';
  Object.assign(proxy.style, {
    position: 'fixed',
    top: `${top}px`,
    left: `${left}px`,
    width: `${width}px`,
    margin: '0',
  });
  element.after(proxy);
  for (const restarted of proxy.getAnimations({ subtree: true })) restarted.finish();
  element.dataset['dragged'] = '';
  return {
    height,
    moveTo: (now: number) => (proxy.style.translate = `0 ${now - y}px`),
    drop() {
      proxy.remove();
      delete element.dataset['dragged'];
    },
  };
}

/**
 * Lets the member drag the blocks of a list, and the items in them, until the returned function is
 * called. At a handle, dragging starts immediately, and elsewhere after a long press. The elements
 * need these attributes: `[data-block]` for a block, `[data-item]` for an item in it,
 * `[data-item='fixed']` for an item that can't move, and `[data-handle]` for a handle.
 * An element changes places with its neighbor when its center passes the neighbor's center.
 * `[data-gap]` marks the element after the gap. The DOM is changed directly, because re-rendering a
 * long list at every step would be too slow.
 */
export function enableDragAndDrop(list: HTMLElement, { onItem, onBlock }: Drops): () => void {
  const controller = new AbortController();
  const { signal } = controller;
  let press: Press | undefined;
  let timer = 0;
  let lifted: ReturnType<typeof pickUp> | undefined;
  let marked: HTMLElement | null | undefined;
  let y = 0;
  let hasDragged = false;

  const blocks = () =>
    Array.from(list.querySelectorAll<HTMLElement>('[data-block]:not([data-proxy])'));
  const itemsIn = (block: Element) =>
    Array.from(block.querySelectorAll<HTMLElement>('[data-item]:not([data-proxy])'));
  const isItem = (element: HTMLElement) => element.dataset['item'] !== undefined;

  /**
   * Returns the position at which the element would be dropped. Undefined if it is the original
   * one.
   */
  function landing() {
    const { places, from, scroller } = lifted!;
    const { element, toMiddle } = press!;
    const middle = y + toMiddle + scroller.scrollTop;
    const isOther = (one: Place) => one.element !== element;
    const countAbove = (all: readonly Place[]) => all.filter((one) => one.middle < middle).length;
    if (!isItem(element)) {
      const others = places.filter(isOther);
      const block = countAbove(others);
      if (block === from.block) return undefined;
      const end = list.querySelector<HTMLElement>('[data-end-of-list]');
      return { block, item: 0, mark: others[block]?.element ?? end };
    }
    const block = Math.max(0, places.filter(({ top }) => top <= middle).length - 1);
    const items = places[block]!.items.filter(isOther);
    const item = countAbove(items);
    if (block === from.block && item === from.item) return undefined;
    const end = places[block]!.element.querySelector<HTMLElement>('[data-end]');
    return { block, item, mark: items[item]?.element ?? end };
  }

  function mark(next?: HTMLElement | null): void {
    if (next === marked) return;
    marked?.removeAttribute('data-gap');
    marked?.style.removeProperty('--draggedHeight');
    next?.setAttribute('data-gap', '');
    next?.style.setProperty('--draggedHeight', `${lifted!.height}px`);
    marked = next;
  }

  /** Scrolls while the finger is near the top or bottom edge. */
  function scrollAlong(scroller: HTMLElement, top: number, bottom: number, before: number): void {
    requestAnimationFrame((now) => {
      if (!lifted) return;
      const step = scrollStep(y, top, bottom);
      if (step !== 0) {
        scroller.scrollTop += step * Math.min(2, (now - before) / 30);
        mark(landing()?.mark);
      }
      scrollAlong(scroller, top, bottom, now);
    });
  }

  function measure(scroller: Element) {
    const place = (one: HTMLElement) => placeOf(one, scroller);
    return blocks().map((one) => ({ ...place(one), items: itemsIn(one).map(place) }));
  }

  // Measure everything before changing anything, so that a long list has only one layout per frame.
  function pickUp({ element, y: start }: Press, scroller: Element) {
    const places = measure(scroller);
    const block = places.findIndex((one) => one.element.contains(element));
    const item = places[block]!.items.findIndex((one) => one.element === element);
    return { scroller, places, from: { block, item }, ...lift(element, start) };
  }

  /** Updates the positions when the list loads more items while it scrolls. */
  const growth = new MutationObserver(() => {
    mark();
    lifted!.places = measure(lifted!.scroller);
    mark(landing()?.mark);
  });

  function begin(): void {
    hasDragged = true;
    lightImpactHaptic();
    const scroller = scrollParentOf(list);
    const { top, bottom } = boxOf(scroller);
    lifted = pickUp(press!, scroller);
    growth.observe(list, { childList: true });
    scrollAlong(scroller, Math.max(top, 0), Math.min(bottom, innerHeight), performance.now());
  }

  function end(isDropped: boolean): void {
    clearTimeout(timer);
    growth.disconnect();
    if (lifted && press) {
      const { element } = press;
      const { from } = lifted;
      const to = isDropped ? landing() : undefined;
      lifted.drop();
      mark();
      if (to && isItem(element)) onItem(from, { block: to.block, item: to.item });
      else if (to) onBlock?.(from.block, to.block);
    }
    lifted = undefined;
    press = undefined;
  }

  const down = ({ target, isPrimary, button, clientX, clientY }: PointerEvent) => {
    const touched = target as HTMLElement;
    const element = touched.closest<HTMLElement>('[data-item], [data-block]');
    if (!element || !isPrimary || button !== 0) return;
    if (element.dataset['item'] === 'fixed') return;
    if (!isItem(element) && (!onBlock || blocks().length < 2)) return;
    y = clientY;
    const isOnHandle = touched.closest('[data-handle]') !== null;
    const { top, height } = boxOf(element);
    press = { element, isOnHandle, x: clientX, y, toMiddle: top + height / 2 - y };
    if (!isOnHandle) timer = window.setTimeout(begin, HOLD_MS);
  };
  const move = (event: PointerEvent) => {
    if (!press || !event.isPrimary) return;
    y = event.clientY;
    if (lifted) {
      lifted.moveTo(y);
      mark(landing()?.mark);
      return;
    }
    if (Math.hypot(event.clientX - press.x, y - press.y) < REACH) return;
    if (press.isOnHandle) return begin();
    end(false);
  };
  list.addEventListener('pointerdown', down, { signal });
  addEventListener('pointermove', move, { signal });
  addEventListener('pointerup', ({ isPrimary }) => isPrimary && end(true), { signal });
  addEventListener('pointercancel', ({ isPrimary }) => isPrimary && end(false), { signal });
  // Ignore the click that follows a drag, even if the member has canceled the drag with Escape.
  const capture = { capture: true, signal };
  addEventListener('pointerdown', () => (hasDragged = false), capture);
  addEventListener(
    'click',
    (event) => hasDragged && event.detail > 0 && event.stopPropagation(),
    capture,
  );
  // Keep the browser from dragging the selected text, or an image.
  list.addEventListener('dragstart', (event) => press && event.preventDefault(), { signal });
  // Keep the browser from scrolling.
  const hold = (event: Event) => lifted && event.preventDefault();
  list.addEventListener('touchmove', hold, { passive: false, signal });
  list.addEventListener('contextmenu', hold, { signal });
  addEventListener('keydown', ({ key }) => key === 'Escape' && end(false), { signal });
  return () => {
    end(false);
    controller.abort();
  };
}
