import type { ReactNode } from 'react';
import css from './EmptyState.module.css';

interface EmptyStateProps {
  /** Above the title. */
  readonly picture?: ReactNode;
  readonly title: string;
  readonly subtitle?: string | undefined;
  /** A button that leads on. */
  readonly children?: ReactNode;
}

/** Says in the middle of the free room that there is nothing yet, and what to do about it. */
export const EmptyState = ({ picture, title, subtitle, children }: EmptyStateProps) => (
  <div className={css.state}>
    {picture}
    <h2 className={css.title}>{title}</h2>
    {subtitle !== undefined && <p className={css.subtitle}>{subtitle}</p>}
    {children && <div className={css.action}>{children}</div>}
  </div>
);
