import { use } from 'react';
import { headingIdOf, PageContext } from '#navigation/pageContext.ts';
import { useOnChange } from '../hooks/useEffectWhen.ts';
import { focusOn, TEXT_FIELD } from './focusOn.ts';

/**
 * Moves the focus to the next step of a page, so that screen readers read it like a new page. If
 * the step begins with a text field, the field keeps the focus.
 */
export function useFocusOnStep(step: unknown): void {
  const { place } = use(PageContext);
  useOnChange(step, () => {
    if (document.activeElement?.matches(TEXT_FIELD)) return;
    focusOn(document.getElementById(headingIdOf(place))?.closest<HTMLElement>('[data-frame]'));
  });
}
