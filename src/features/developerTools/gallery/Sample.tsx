/*
 * Gives the samples their common frame: a group with a second-level heading around samples with
 * third-level ones. Samples belong inside a group, or the order of headings on the page has a gap.
 */
import type { ReactNode } from 'react';
import css from './Sample.module.css';

interface Titled {
  readonly title: string;
  readonly children: ReactNode;
}

export const SampleGroup = ({ title, children }: Titled) => (
  <section className={css.group}>
    <h2 className="textStyleMedium24">{title}</h2>
    {children}
  </section>
);

export const Sample = ({ title, children }: Titled) => (
  <div className={css.sample}>
    <h3 className="textStyleBody12Regular">{title}</h3>
    {children}
  </div>
);

/** For controls that have their own page margins, such as rows. */
export const PageWide = ({ children }: { readonly children: ReactNode }) => (
  <div className={css.wide}>{children}</div>
);
