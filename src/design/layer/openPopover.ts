import type { ReactNode } from 'react';
import { subscribeToStack } from '#navigation/currentStack.ts';
import { currentPlace } from '#navigation/stack.ts';
import type { DialogControls, DialogOptions } from './openDialog.ts';
import { openDialog } from './openDialog.ts';
import css from './Popover.module.css';
import type { PopoverPlacement, Rect } from './positionPopover.ts';
import { positionPopover } from './positionPopover.ts';

/** Minimum distance from the edges of the page, in pixels. */
const MARGIN = 8;

/** Returns the element that contains the pages. It ends above the on-screen keyboard. */
const pageElement = (): HTMLElement => document.getElementById('root') ?? document.body;

function roomIn(page: HTMLElement): Rect {
  const { left, top, width, height } = page.getBoundingClientRect();
  return {
    left: left + MARGIN,
    top: top + MARGIN,
    width: width - 2 * MARGIN,
    height: height - 2 * MARGIN,
  };
}

/**
 * Keeps a box beside its anchor when the page scrolls, or when the size of the box or the page
 * changes.
 */
function keepBeside(box: HTMLElement, anchor: Element, beside: PopoverPlacement): () => void {
  const page = pageElement();
  const place = () => {
    if (!anchor.isConnected) return; // the page has removed the anchor
    const size = box.getBoundingClientRect();
    const at = positionPopover(anchor.getBoundingClientRect(), size, roomIn(page), beside);
    box.dataset['side'] = at.side;
    box.style.setProperty('--left', `${at.left}px`);
    box.style.setProperty('--top', `${at.top}px`);
    box.style.setProperty('--arrowAt', `${at.arrowAt}px`);
  };
  place();
  const observer = new ResizeObserver(place);
  observer.observe(box);
  observer.observe(page);
  const scrolling = new AbortController();
  addEventListener('scroll', place, { capture: true, passive: true, signal: scrolling.signal });
  return () => {
    observer.disconnect();
    scrolling.abort();
  };
}

interface PopoverOptions
  extends PopoverPlacement, Pick<DialogOptions, 'label' | 'barrierDismissible'> {
  /** Shows an arrow from the box to its anchor. */
  readonly hasArrow?: boolean | undefined;
}

/**
 * Opens a box beside an element of the page, usually the tapped one:
 *
 *     openPopover(button, ({ close }) => <Choices onChosen={close} />, { label, align: 'right' });
 *
 * It closes when another page opens. Content that changes must be in a component, because the box
 * doesn't re-render with the page.
 */
export function openPopover<Result = undefined>(
  anchor: Element,
  render: (controls: DialogControls<Result>) => ReactNode,
  { label, barrierDismissible, hasArrow = false, ...beside }: PopoverOptions,
) {
  const opened = openDialog<Result>(render, {
    label,
    barrierDismissible,
    className: `${css.popover} ${hasArrow ? css.withArrow : ''}`,
    place: (box) => keepBeside(box, anchor, beside),
  });
  const unfollow = subscribeToStack(
    (current, before) => currentPlace(current) !== currentPlace(before) && opened.close(),
  );
  void opened.result.then(unfollow);
  return opened;
}
