import type { RefObject } from 'react';
import { useEffectWhen } from '../hooks/useEffectWhen.ts';
import { pageOf, UNREACHABLE_SELECTOR } from './returnFocus.ts';

/** Selector for fields that open the on-screen keyboard. */
export const TEXT_FIELD = 'textarea, input:not([type=checkbox], [type=radio], [type=range])';

/**
 * Moves the focus in response to a tap or key: only then does an iPhone open its keyboard.
 * `keepFocusInSight` scrolls to the element, and the phone scrolls to text fields. Does nothing if
 * the element is on a covered page.
 */
export function focusOn(element: HTMLElement | null | undefined): void {
  if (element?.closest(UNREACHABLE_SELECTOR)) return;
  element?.focus({ preventScroll: !element.matches(TEXT_FIELD) });
}

/**
 * Moves the focus to an element when a condition becomes true:
 * `useFocusWhen(field, error !== undefined)`.
 */
export function useFocusWhen(element: RefObject<HTMLElement | null>, isDue: boolean): void {
  useEffectWhen(isDue, () => focusOn(element.current));
}

/**
 * Moves the focus to an element that the previous change has yet to render, and scrolls to it:
 *
 *     moveTo(day);
 *     focusOnceDrawn(() => handleOf(plan));
 */
export function focusOnceDrawn(find: () => HTMLElement | null | undefined): void {
  requestAnimationFrame(() => {
    const element = find();
    if (element?.closest(UNREACHABLE_SELECTOR)) return;
    element?.scrollIntoView({ block: 'nearest' }); // `focus` doesn't scroll to an element that already has the focus
    element?.focus();
  });
}

/**
 * Moves the focus to the next text field of the page, for the Next key of the on-screen keyboard.
 */
export function focusNextField(field: HTMLElement): void {
  const fields = Array.from(pageOf(field).querySelectorAll<HTMLElement>(TEXT_FIELD));
  focusOn(fields[fields.indexOf(field) + 1]);
}
