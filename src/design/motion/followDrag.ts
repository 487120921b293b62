import { scrollerAround } from '#design/screen/scrollerAround.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import './followDrag.css';

const HOLD_MS = 500;
/** What moves further before it is held is a scroll, in pixels. */
const REACH = 10;
/** So near to the edge the page scrolls along. */
const EDGE = 46;

/** Where an item stands. */
export interface ItemPlace {
  readonly block: number;
  readonly item: number;
}

interface Drops {
  readonly onItem: (from: ItemPlace, to: ItemPlace) => void;
  /** Without it the blocks stay where they are. */
  readonly onBlock?: ((from: number, to: number) => void) | undefined;
}

interface Press {
  readonly element: HTMLElement;
  readonly isOnHandle: boolean;
  readonly x: number;
  readonly y: number;
  /** From there to the middle of the element. */
  readonly toMiddle: number;
}

const boxOf = (element: Element): DOMRect => element.getBoundingClientRect();
const middleOf = (element: Element): number => (boxOf(element).top + boxOf(element).bottom) / 2;

/** Before which of these elements something belongs whose middle is at this height. */
const placeAmong = (elements: readonly Element[], middle: number): number =>
  elements.filter((one) => middleOf(one) < middle).length;

/** How far the page scrolls within 30 ms. */
function scrollStep(y: number, top: number, bottom: number): number {
  const [above, below] = [top + EDGE - y, y - (bottom - EDGE)];
  if (above > 0) return -0.3 * Math.max(above, 20);
  return below > 0 ? 0.3 * Math.max(below, 20) : 0;
}

/** A picture of what is dragged follows the finger, and a gap of its height takes its place in the list. */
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
  for (const begunAnew of proxy.getAnimations({ subtree: true })) begunAnew.finish();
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
 * Lets a finger or mouse drag the blocks of a list, and the items in them, until the returned function is
 * called: by their handle at once, else after a long press. A block is `[data-block]`, an item in it
 * `[data-item]`, one that stays `[data-item='fixed']`, a handle `[data-handle]`. Before `[data-gap]` the list
 * opens: what is dragged changes places once its middle has passed that of its neighbour. It touches the page
 * by itself: to draw a long list anew at every step would take too long.
 */
export function followDrag(list: HTMLElement, { onItem, onBlock }: Drops): () => void {
  const gone = new AbortController();
  const { signal } = gone;
  let press: Press | undefined;
  let timer = 0;
  let lifted: ReturnType<typeof lift> | undefined;
  let marked: HTMLElement | null | undefined;
  let y = 0;

  const blocks = () =>
    Array.from(list.querySelectorAll<HTMLElement>('[data-block]:not([data-proxy])'));
  const itemsIn = (block: Element) =>
    Array.from(block.querySelectorAll<HTMLElement>('[data-item]:not([data-proxy])'));
  const isItem = (element: HTMLElement) => element.dataset['item'] !== undefined;
  const without = (all: readonly HTMLElement[]) => all.filter((one) => one !== press?.element);

  function landing() {
    const middle = y + press!.toMiddle;
    if (!isItem(press!.element)) {
      const others = without(blocks());
      const at = placeAmong(others, middle);
      return {
        block: at,
        item: 0,
        mark: others[at] ?? list.querySelector<HTMLElement>('[data-end-of-list]'),
      };
    }
    const all = blocks();
    const block = Math.max(0, all.filter((one) => boxOf(one).top <= middle).length - 1);
    const items = without(itemsIn(all[block]!));
    const item = placeAmong(items, middle);
    return {
      block,
      item,
      mark: items[item] ?? all[block]!.querySelector<HTMLElement>('[data-end]'),
    };
  }

  function mark(next?: HTMLElement | null): void {
    if (next === marked) return;
    marked?.removeAttribute('data-gap');
    marked?.style.removeProperty('--gap');
    next?.setAttribute('data-gap', '');
    next?.style.setProperty('--gap', `${lifted!.height}px`);
    marked = next;
  }

  /** Scrolls while the finger is near the top or the bottom of what is seen. */
  function scrollAlong(scroller: HTMLElement, top: number, bottom: number, before: number): void {
    requestAnimationFrame((now) => {
      if (!lifted) return;
      const step = scrollStep(y, top, bottom);
      if (step !== 0) {
        scroller.scrollTop += step * Math.min(2, (now - before) / 30);
        mark(landing().mark);
      }
      scrollAlong(scroller, top, bottom, now);
    });
  }

  // Here and below, all is measured before anything is changed: a long list is laid out once a frame.
  function begin(): void {
    lightImpactHaptic();
    const scroller = scrollerAround(list);
    const { top, bottom } = boxOf(scroller);
    const next = landing().mark;
    lifted = lift(press!.element, press!.y);
    mark(next);
    scrollAlong(scroller, Math.max(top, 0), Math.min(bottom, innerHeight), performance.now());
  }

  function end(isDropped: boolean): void {
    clearTimeout(timer);
    if (lifted && press) {
      const { element } = press;
      const { mark: _, ...to } = landing();
      const from = {
        block: blocks().indexOf(element.closest<HTMLElement>('[data-block]')!),
        item: itemsIn(element.closest('[data-block]')!).indexOf(element),
      };
      lifted.drop();
      mark();
      if (isDropped && isItem(element)) {
        if (from.block !== to.block || from.item !== to.item) onItem(from, to);
      } else if (isDropped && from.block !== to.block) onBlock?.(from.block, to.block);
      // The click that follows is not meant for what lies there.
      const ignore = new AbortController();
      addEventListener('click', (event) => event.stopPropagation(), {
        capture: true,
        signal: ignore.signal,
      });
      setTimeout(() => ignore.abort(), 50);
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
    press = { element, isOnHandle, x: clientX, y, toMiddle: middleOf(element) - y };
    if (!isOnHandle) timer = window.setTimeout(begin, HOLD_MS);
  };
  const move = (event: PointerEvent) => {
    if (!press || !event.isPrimary) return;
    y = event.clientY;
    if (lifted) {
      const next = landing().mark;
      lifted.moveTo(y);
      mark(next);
      return;
    }
    if (Math.hypot(event.clientX - press.x, y - press.y) < REACH) return;
    if (press.isOnHandle) return begin();
    end(false);
  };
  list.addEventListener('pointerdown', down, { signal });
  addEventListener('pointermove', move, { signal });
  addEventListener('pointerup', () => end(true), { signal });
  addEventListener('pointercancel', () => end(false), { signal });
  // Else the browser would take the finger for a scroll.
  const hold = (event: Event) => lifted && event.preventDefault();
  list.addEventListener('touchmove', hold, { passive: false, signal });
  list.addEventListener('contextmenu', hold, { signal });
  addEventListener('keydown', ({ key }) => key === 'Escape' && end(false), { signal });
  return () => {
    end(false);
    gone.abort();
  };
}
