import { followStack } from '#navigation/currentStack.ts';
import { placeOf } from '#navigation/stack.ts';
import { OUT_OF_REACH } from '../focus/returnFocus.ts';
import { topDialog } from './openDialog.ts';
import css from './SnackBar.module.css';

const SHOWN_MS = 4_000;
let takeAway: () => void = () => {};

/** How far the buttons or tabs at the foot of the page reach up: 0 without any. */
function footHeight(): number {
  const feet = [...document.querySelectorAll('[data-page-foot]')];
  const present = feet.filter((foot) => !foot.closest(OUT_OF_REACH));
  const boxes = present.map((foot) => foot.getBoundingClientRect());
  const tops = boxes.filter(({ height }) => height > 0).map(({ top }) => top);
  return innerHeight - Math.min(innerHeight, ...tops);
}

function paragraph(className: string | undefined, text: string): HTMLElement {
  const element = document.createElement('p');
  element.className = className ?? '';
  element.textContent = text;
  return element;
}

interface SnackBarOptions {
  /** Below the title bar, where the foot of the page is busy: a conversation. */
  readonly atTop?: boolean;
  /** Fills the foot of the screen; unless given, if there are no buttons or tabs. */
  readonly isFixed?: boolean;
}

/**
 * Tells the member something in passing, at the foot of the screen and above all dialogs. A later
 * message takes its place.
 */
export function showAppSnackBar(
  message: string,
  { atTop = false, isFixed }: SnackBarOptions = {},
): void {
  takeAway();
  const bar = paragraph(css.bar, message);
  bar.popover = 'manual';
  const place = () => {
    const foot = footHeight();
    const atFoot = (isFixed ?? foot === 0) ? css.fixed : css.floating;
    bar.className = `${css.bar} ${atTop ? css.atTop : atFoot}`;
    bar.style.setProperty('--foot', `${foot}px`);
  };
  place();
  requestAnimationFrame(place); // the member may just be going to another page
  document.body.append(bar);
  bar.showPopover?.();

  // A screen reader says it as soon as it is there, but hears nothing from outside of a dialog.
  const dialog = topDialog();
  const spoken = dialog ? paragraph('onlyHeard', message) : bar;
  spoken.role = 'alert';
  dialog?.append(spoken);

  // Whoever goes on to another page is done with it; one that is just opening is where they read it.
  let unfollow = () => {};
  const following = setTimeout(() => {
    unfollow = followStack((present, before) => placeOf(present) !== placeOf(before) && takeAway());
  });
  takeAway = () => {
    clearTimeout(following);
    unfollow();
    bar.remove();
    spoken.remove();
  };
  setTimeout(takeAway, SHOWN_MS);
}
