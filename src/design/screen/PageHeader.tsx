import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import css from './PageScaffold.module.css';

interface PageHeaderProps {
  readonly children: ReactNode;
  readonly isDark: boolean;
  /** Told whether it has scrolled away, all but what the title bar covers. */
  readonly onGone: (isGone: boolean) => void;
}

/** What a page begins with, behind its title bar. Without other content it fills the page. */
export function PageHeader({ children, isDark, onGone }: PageHeaderProps) {
  const leavingPart = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const observer = new IntersectionObserver(
      (changes) => onGone(!changes.at(-1)!.isIntersecting),
      { root: leavingPart.current!.closest('main') },
    );
    observer.observe(leavingPart.current!);
    return () => observer.disconnect();
  }, [onGone]);
  return (
    <div className={`${css.header} ${isDark ? css.dark : ''}`}>
      <ErrorBoundary>{children}</ErrorBoundary>
      <div ref={leavingPart} className={css.leavingPart} />
    </div>
  );
}
