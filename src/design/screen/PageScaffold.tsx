import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import type { AppBarProps } from './AppBar.tsx';
import { AppBar } from './AppBar.tsx';
import { ErrorBoundary } from './ErrorBoundary.tsx';
import { followFoot } from './followFoot.ts';
import { LeavingPart } from './LeavingPart.tsx';
import { PageHeader } from './PageHeader.tsx';
import css from './PageScaffold.module.css';
import { useDarkStatusBar } from './useDarkStatusBar.ts';

interface PageScaffoldProps extends AppBarProps {
  readonly testKey?: string | undefined;
  /** Scrolls below the title bar. */
  readonly children?: ReactNode;
  /**
   * Begins behind the title bar, which shows its title and its ground only once the header has
   * scrolled away. Without children it fills the page: a camera, a picture.
   */
  readonly header?: ReactNode;
  /** Leaves the title to the content, until that has scrolled behind the bar. */
  readonly isTitleInContent?: boolean | undefined;
  /** What is dark in both themes: the page, or the header with what the bar shows over it, or the bar alone. */
  readonly dark?: 'page' | 'header' | undefined;
  /** Stays at the bottom: the page's main button. */
  readonly bottom?: ReactNode;
  /** Slides the title bar and the bottom out of sight, for as long as the member reads on. */
  readonly areBarsAway?: boolean | undefined;
  /** Floats over the content, at the right above the bottom. */
  readonly floating?: ReactNode;
  /** Leaves the content without margins. */
  readonly edgeToEdge?: boolean | undefined;
  /** Opens at its end, and stays there while it grows: a conversation. */
  readonly opensAtEnd?: boolean | undefined;
  readonly className?: string | undefined;
}

/** The frame of a page: its title bar, and the content that scrolls below it. */
export function PageScaffold({
  testKey,
  children,
  header,
  isTitleInContent = false,
  dark,
  bottom,
  areBarsAway = false,
  floating,
  edgeToEdge = false,
  opensAtEnd = false,
  className = '',
  ...bar
}: PageScaffoldProps) {
  const [isBeginningGone, setBeginningGone] = useState(false);
  const page = useRef<HTMLElement>(null);
  const foot = useRef<HTMLDivElement>(null);
  useEffect(() => followFoot(page.current!, foot.current!), []);
  const isOverHeader = Boolean(header) && !isBeginningGone;
  const isBarDark = dark === 'page' || (dark === 'header' && (isOverHeader || !header));
  useDarkStatusBar(isBarDark);
  const content = children !== undefined && (
    <div className={`${css.body} ${edgeToEdge ? css.edgeToEdge : ''}`}>
      <ErrorBoundary>{children}</ErrorBoundary>
      {isTitleInContent && <LeavingPart onGone={setBeginningGone} />}
    </div>
  );
  return (
    <main
      ref={page}
      tabIndex={-1}
      data-testid={testKey}
      className={`${css.page} ${dark === 'page' ? css.dark : ''} ${areBarsAway ? css.barsAway : ''} ${className}`}
    >
      <div
        className={`${css.bar} ${isOverHeader ? css.overHeader : ''} ${isBarDark ? css.dark : ''}`}
      >
        <AppBar {...bar} isOverHeader={isOverHeader || (isTitleInContent && !isBeginningGone)} />
      </div>
      {header && (
        <PageHeader isDark={dark === 'header'} onGone={setBeginningGone}>
          {header}
        </PageHeader>
      )}
      {opensAtEnd ? <div className={css.fromEnd}>{content}</div> : content}
      <div ref={foot} data-page-foot className={css.foot}>
        {floating && (
          <div data-page-foot className={css.floating}>
            {floating}
          </div>
        )}
        {bottom && <div className={css.bottom}>{bottom}</div>}
      </div>
    </main>
  );
}
