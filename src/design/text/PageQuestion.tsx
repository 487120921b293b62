import type { ComponentProps } from 'react';
import { use } from 'react';
import { PageContext, questionIdOf } from '#navigation/pageLife.ts';

/** What one of several steps asks or shows. Who arrives there hears it after the heading, which they share. */
export function PageQuestion({ children, ...heading }: ComponentProps<'h2'>) {
  const { place } = use(PageContext);
  return (
    <h2 id={questionIdOf(place)} {...heading}>
      {children}
    </h2>
  );
}
