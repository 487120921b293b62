import type { ReactNode } from 'react';
import { useId } from 'react';
import { formatWholeNumber } from '#l10n/format.ts';
import { inTestKey } from '../testKey.ts';
import { SectionHeading } from '../text/SectionHeading.tsx';
import css from './Section.module.css';

interface SectionProps {
  readonly title: string;
  /** How many things it has, also those further on. */
  readonly count?: number | undefined;
  /** At the right of the heading: "See All". */
  readonly action?: ReactNode;
  /** Rows, texts, or a `ContentRow` of cards. */
  readonly children: ReactNode;
  readonly testKey?: string | undefined;
}

/** A part of a page, under its heading. */
export function Section({
  title,
  count,
  action,
  children,
  testKey = `e2e:${inTestKey(title)}-row`,
}: SectionProps) {
  const id = useId();
  const text = count === undefined ? title : `${title} (${formatWholeNumber(count)})`;
  return (
    <section aria-labelledby={id} data-testid={testKey} className={css.section}>
      <SectionHeading id={id} text={text} action={action} />
      {children}
    </section>
  );
}
