import type { RefObject } from 'react';
import { useWhen } from '../screen/useWhen.ts';
import { OUT_OF_REACH, pageOf } from './returnFocus.ts';

/** What a phone opens its keyboard for. */
export const TEXT_FIELD = 'textarea, input:not([type=checkbox], [type=radio], [type=range])';

/**
 * Leads the focus on as the answer to a tap or key: only then an iPhone shows its keyboard. The page is scrolled
 * by `keepFocusInSight`, and to a field by the phone. Nobody is led back to a page that they have just left.
 */
export function focusOn(element: HTMLElement | null | undefined): void {
  if (element?.closest(OUT_OF_REACH)) return;
  element?.focus({ preventScroll: !element.matches(TEXT_FIELD) });
}

/** Leads the focus on as soon as something is the case: `useFocusWhen(field, error !== undefined)`. */
export function useFocusWhen(element: RefObject<HTMLElement | null>, isDue: boolean): void {
  useWhen(isDue, () => focusOn(element.current));
}

/**
 * Leads the focus on to what the change before it has yet to draw, maybe out of sight:
 *
 *     moveTo(day);
 *     focusOnceDrawn(() => handleOf(plan));
 */
export function focusOnceDrawn(find: () => HTMLElement | null | undefined): void {
  requestAnimationFrame(() => {
    const element = find();
    if (element?.closest(OUT_OF_REACH)) return;
    element?.scrollIntoView({ block: 'nearest' }); // if it has kept the focus on its way, the browser doesn't
    element?.focus();
  });
}

/** Leads the focus on to the next field of the page, as the key of a phone's keyboard says. */
export function focusNextField(field: HTMLElement): void {
  const fields = Array.from(pageOf(field).querySelectorAll<HTMLElement>(TEXT_FIELD));
  focusOn(fields[fields.indexOf(field) + 1]);
}
