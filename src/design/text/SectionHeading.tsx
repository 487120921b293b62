import type { ReactNode } from 'react';
import css from './SectionHeading.module.css';

interface SectionHeadingProps {
  readonly text: string;
  /** Shown at the right, such as "See All". */
  readonly action?: ReactNode;
  readonly id?: string | undefined;
}

/** The heading of a part of a page. `Section` already has one. */
export const SectionHeading = ({ text, action, id }: SectionHeadingProps) => (
  <div className={css.line}>
    <h2 id={id} className={css.text}>
      {text}
    </h2>
    {action}
  </div>
);
