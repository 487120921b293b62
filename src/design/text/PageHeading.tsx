import type { ComponentProps } from 'react';
import { use } from 'react';
import { headingIdOf, PageContext, usePageTitle } from '#navigation/pageContext.ts';

/**
 * The heading of the page, which is also its name for screen readers and in the browser's history.
 * It is in the title bar, unless the content has it.
 */
export function PageHeading({ children, ...heading }: ComponentProps<'h1'>) {
  const { place } = use(PageContext);
  usePageTitle(typeof children === 'string' ? children : undefined);
  return (
    <h1 id={headingIdOf(place)} {...heading}>
      {children}
    </h1>
  );
}
