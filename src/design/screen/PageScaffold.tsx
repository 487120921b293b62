import type { ReactNode } from 'react';
import { useLayoutEffect, useRef, useState } from 'react';
import type { AppBarProps } from '../controls/AppBar.tsx';
import { AppBar } from '../controls/AppBar.tsx';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import css from './PageScaffold.module.css';

interface PageScaffoldProps extends AppBarProps {
  readonly testKey?: string;
  readonly children: ReactNode;
  /** Scrolls away behind the title bar, which shows the title only then. */
  readonly header?: ReactNode;
  /** The header is dark in both themes, and what the bar shows over it light. */
  readonly hasDarkHeader?: boolean;
  /** Stays at the bottom: the page's main button. */
  readonly bottom?: ReactNode;
  /** Floats over the content, at the right above the bottom. */
  readonly floating?: ReactNode;
  /** Leaves the content without margins. */
  readonly edgeToEdge?: boolean;
  readonly className?: string;
}

/** The frame of a page: its title bar, and the content that scrolls below it. */
export function PageScaffold({
  testKey,
  children,
  header,
  hasDarkHeader = false,
  bottom,
  floating,
  edgeToEdge = false,
  className = '',
  title,
  ...bar
}: PageScaffoldProps) {
  const page = useRef<HTMLElement>(null);
  const barPlace = useRef<HTMLDivElement>(null);
  const headerPlace = useRef<HTMLDivElement>(null);
  const [isCollapsed, setCollapsed] = useState(false);

  const followHeader = () => {
    if (!headerPlace.current) return;
    const way = headerPlace.current.offsetHeight - barPlace.current!.scrollHeight;
    setCollapsed(page.current!.scrollTop >= way);
  };
  useLayoutEffect(followHeader);

  const isOverHeader = Boolean(header) && !isCollapsed;
  const barLooks = [css.bar];
  if (header) barLooks.push(css.withHeader);
  if (isOverHeader) barLooks.push(css.overHeader);
  if (isOverHeader && hasDarkHeader) barLooks.push(css.dark);
  return (
    <main
      ref={page}
      data-testid={testKey}
      className={`${css.page} ${className}`}
      onScroll={followHeader}
    >
      <div ref={barPlace} className={barLooks.join(' ')}>
        <AppBar {...bar} title={isOverHeader ? undefined : title} />
      </div>
      {header && (
        <div ref={headerPlace} className={`${css.header} ${hasDarkHeader ? css.dark : ''}`}>
          {header}
        </div>
      )}
      <div className={`${css.body} ${edgeToEdge ? css.edgeToEdge : ''}`}>
        <ErrorBoundary>{children}</ErrorBoundary>
      </div>
      <div className={css.foot}>
        {floating && <div className={css.floating}>{floating}</div>}
        {bottom && <div className={css.bottom}>{bottom}</div>}
      </div>
    </main>
  );
}
