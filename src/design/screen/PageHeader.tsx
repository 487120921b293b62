import type { ReactNode } from 'react';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { LeavingPart } from './LeavingPart.tsx';
import css from './PageScaffold.module.css';

interface PageHeaderProps {
  readonly children: ReactNode;
  readonly isDark: boolean;
  /** Told whether it has scrolled away, all but what the title bar covers. */
  readonly onGone: (isGone: boolean) => void;
}

/** What a page begins with, behind its title bar. Without other content it fills the page. */
export const PageHeader = ({ children, isDark, onGone }: PageHeaderProps) => (
  <div className={`${css.header} ${isDark ? css.dark : ''}`}>
    <ErrorBoundary>{children}</ErrorBoundary>
    <LeavingPart onGone={onGone} />
  </div>
);
