import { use } from 'react';
import { headingIdOf, PageContext } from '#navigation/pageLife.ts';
import { useOnChange } from '../screen/useWhen.ts';
import { focusOn, TEXT_FIELD } from './focusOn.ts';

/**
 * Takes the keyboard and the screen reader along to the next step of a page, as if it were a page of its own.
 * One that begins with a text field has them already.
 */
export function useFocusOnStep(step: unknown): void {
  const { place } = use(PageContext);
  useOnChange(step, () => {
    if (document.activeElement?.matches(TEXT_FIELD)) return;
    focusOn(document.getElementById(headingIdOf(place))?.closest<HTMLElement>('[data-frame]'));
  });
}
