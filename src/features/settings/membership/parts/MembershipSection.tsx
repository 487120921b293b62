/*
 * Renders a titled section with a line of text, other content or both.
 */
import type { ReactNode } from 'react';
import css from './MembershipSection.module.css';

interface MembershipSectionProps {
  readonly title: string;
  /**
   * Undefined and empty texts leave out the paragraph, so no empty line appears under the title.
   */
  readonly value?: string | undefined;
  readonly children?: ReactNode;
}

export const MembershipSection = ({ title, value, children }: MembershipSectionProps) => (
  <section className={css.section}>
    <h2 className={css.title}>{title}</h2>
    {value && <p className={css.value}>{value}</p>}
    {children}
  </section>
);
