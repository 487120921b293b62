import type { ReactNode } from 'react';
import { followStack } from '#navigation/currentStack.ts';
import { placeOf } from '#navigation/stack.ts';
import type { DialogControls, DialogOptions } from './openDialog.ts';
import { openDialog } from './openDialog.ts';
import type { Beside, Box } from './placeBeside.ts';
import { placeBeside } from './placeBeside.ts';
import css from './Popover.module.css';

/** From the edges of the page. */
const MARGIN = 8;

/** The page, as far as no keyboard covers it. */
const pageElement = (): HTMLElement => document.getElementById('root') ?? document.body;

function roomIn(page: HTMLElement): Box {
  const { left, top, width, height } = page.getBoundingClientRect();
  return {
    left: left + MARGIN,
    top: top + MARGIN,
    width: width - 2 * MARGIN,
    height: height - 2 * MARGIN,
  };
}

/** Keeps a box beside its anchor, whatever changes its size or that of the page, or scrolls it. */
function keepBeside(box: HTMLElement, anchor: Element, beside: Beside): () => void {
  const page = pageElement();
  const place = () => {
    if (!anchor.isConnected) return; // the page has drawn itself anew
    const size = box.getBoundingClientRect();
    const at = placeBeside(anchor.getBoundingClientRect(), size, roomIn(page), beside);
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

interface PopoverOptions extends Beside, Pick<DialogOptions, 'label' | 'barrierDismissible'> {
  /** Draws one from the box to its anchor, in the colour of the box. */
  readonly hasArrow?: boolean | undefined;
}

/**
 * Opens a box beside an element of the page, usually the one that was tapped:
 *
 *     openPopover(button, ({ close }) => <Choices onChosen={close} />, { label, align: 'right' });
 *
 * It goes when another page comes. Whatever changes in it belongs into a component, since it is drawn apart
 * from the page.
 */
export function openPopover<Result = undefined>(
  anchor: Element,
  draw: (controls: DialogControls<Result>) => ReactNode,
  { label, barrierDismissible, hasArrow = false, ...beside }: PopoverOptions,
) {
  const opened = openDialog<Result>(draw, {
    label,
    barrierDismissible,
    className: `${css.popover} ${hasArrow ? css.withArrow : ''}`,
    place: (box) => keepBeside(box, anchor, beside),
  });
  const unfollow = followStack(
    (present, before) => placeOf(present) !== placeOf(before) && opened.close(),
  );
  void opened.result.then(unfollow);
  return opened;
}
