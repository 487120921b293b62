import type { ComponentProps } from 'react';
import { use } from 'react';
import { headingIdOf, PageContext, usePageTitle } from '#navigation/pageLife.ts';

/** Names the page, also to a screen reader and in the browser's history. The title bar has one, unless the page does. */
export function PageHeading({ children, ...heading }: ComponentProps<'h1'>) {
  const { place } = use(PageContext);
  usePageTitle(typeof children === 'string' ? children : undefined);
  return (
    <h1 id={headingIdOf(place)} {...heading}>
      {children}
    </h1>
  );
}
