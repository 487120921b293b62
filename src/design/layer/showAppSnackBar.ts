import { subscribeToStack } from '#navigation/currentStack.ts';
import { currentPlace } from '#navigation/stack.ts';
import { UNREACHABLE_SELECTOR } from '../focus/returnFocus.ts';
import { topDialog } from './openDialog.ts';
import css from './SnackBar.module.css';

const SHOWN_MS = 4_000;
let remove: () => void = () => {};
let shownFailure: string | undefined;

/** Returns the height of the buttons or tabs at the bottom of the page. 0 if there are none. */
function footHeight(): number {
  const footers = [...document.querySelectorAll('[data-page-foot]')];
  const visible = footers.filter((footer) => !footer.closest(UNREACHABLE_SELECTOR));
  const boxes = visible.map((footer) => footer.getBoundingClientRect());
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
  /** Shows the snackbar below the title bar, for pages that use the bottom, such as a chat. */
  readonly atTop?: boolean;
  /**
   * Attaches the snackbar to the bottom of the screen. Defaults to true if there are no buttons or
   * tabs.
   */
  readonly isFixed?: boolean;
  /** Identifies the action that has failed, for `closeFailureMessage`. */
  readonly failedAction?: string | undefined;
}

/** Closes the message that this action has failed, if it is still visible. */
export function closeFailureMessage(action: string): void {
  if (action === shownFailure) remove();
}

/**
 * Shows a short message at the bottom of the screen, above all dialogs. It replaces the previous
 * one.
 */
export function showAppSnackBar(
  message: string,
  { atTop = false, isFixed, failedAction }: SnackBarOptions = {},
): void {
  remove();
  shownFailure = failedAction;
  const bar = paragraph(css.bar, message);
  bar.popover = 'manual';
  const place = () => {
    const height = footHeight();
    const atFoot = (isFixed ?? height === 0) ? css.fixed : css.floating;
    bar.className = `${css.bar} ${atTop ? css.atTop : atFoot}`;
    bar.style.setProperty('--foot', `${height}px`);
  };
  place();
  requestAnimationFrame(place); // again, because another page may be opening
  document.body.append(bar);
  bar.showPopover?.();

  // Screen readers read the message as soon as it is added. If a dialog is open, they ignore
  // everything outside of it.
  const dialog = topDialog();
  const spoken = dialog ? paragraph('onlyHeard', message) : bar;
  spoken.role = 'alert';
  dialog?.append(spoken);

  // Close the snackbar when the member opens another page, except for one that is opening right
  // now.
  let unfollow = () => {};
  const following = setTimeout(() => {
    unfollow = subscribeToStack(
      (current, before) => currentPlace(current) !== currentPlace(before) && remove(),
    );
  });
  remove = () => {
    clearTimeout(following);
    unfollow();
    bar.remove();
    spoken.remove();
  };
  setTimeout(remove, SHOWN_MS);
}
