import type { ReactNode } from 'react';
import css from './EmptyState.module.css';

interface EmptyStateProps {
  /** Shown above the title. */
  readonly picture?: ReactNode;
  readonly title: string;
  readonly subtitle?: string | undefined;
  /** A button for the next step. */
  readonly children?: ReactNode;
}

/** A message in the center of the page that says that there is no content yet, and what to do. */
export const EmptyState = ({ picture, title, subtitle, children }: EmptyStateProps) => (
  <div className={css.state}>
    {picture}
    <h2 className={css.title}>{title}</h2>
    {subtitle !== undefined && <p className={css.subtitle}>{subtitle}</p>}
    {children && <div className={css.action}>{children}</div>}
  </div>
);
