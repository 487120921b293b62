import { use, useEffect, useRef } from 'react';
import { headingIdOf, PageContext } from '#navigation/pageLife.ts';

/**
 * Takes the keyboard and the screen reader along to the next step of a page, as if it were a page of its own.
 * One that begins with a text field has them already.
 */
export function useFocusOnStep(step: unknown): void {
  const { place } = use(PageContext);
  const last = useRef(step);
  useEffect(() => {
    if (last.current === step) return;
    last.current = step;
    if (document.activeElement?.matches('input, textarea')) return;
    const page = document.getElementById(headingIdOf(place))?.closest<HTMLElement>('[data-frame]');
    page?.focus({ preventScroll: true });
  }, [place, step]);
}
