import type { ReactNode } from 'react';
import css from './SectionHeading.module.css';

interface SectionHeadingProps {
  readonly text: string;
  /** At the right: "See All". */
  readonly action?: ReactNode;
  readonly id?: string | undefined;
}

/** Stands above a part of a page. `Section` has one of its own. */
export const SectionHeading = ({ text, action, id }: SectionHeadingProps) => (
  <div className={css.line}>
    <h2 id={id} className={css.text}>
      {text}
    </h2>
    {action}
  </div>
);
