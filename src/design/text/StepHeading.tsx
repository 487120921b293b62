import type { ComponentProps } from 'react';
import { use } from 'react';
import { PageContext, questionIdOf } from '#navigation/pageContext.ts';

/**
 * The heading of one of several steps. Screen readers read it after the page heading, which all
 * steps share.
 */
export function StepHeading({ children, ...heading }: ComponentProps<'h2'>) {
  const { place } = use(PageContext);
  return (
    <h2 id={questionIdOf(place)} {...heading}>
      {children}
    </h2>
  );
}
