import type { ReactNode } from 'react';
import { useId } from 'react';
import { SectionHeading } from '../text/SectionHeading.tsx';
import css from './Section.module.css';

interface SectionProps {
  readonly title: string;
  /** At the right of the heading: "See All". */
  readonly action?: ReactNode;
  /** Rows, texts, or a `ContentRow` of cards. */
  readonly children: ReactNode;
  readonly testKey?: string | undefined;
}

/** A part of a page, under its heading. */
export function Section({ title, action, children, testKey }: SectionProps) {
  const id = useId();
  return (
    <section aria-labelledby={id} data-testid={testKey} className={css.section}>
      <SectionHeading id={id} text={title} action={action} />
      {children}
    </section>
  );
}
