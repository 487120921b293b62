import type { ReactNode } from 'react';
import { useLayoutEffect, useRef, useState } from 'react';
import css from './AppBar.module.css';
import { LeavePageAction } from './HeaderAction.tsx';

export interface AppBarProps {
  /** Without one, the last title fades out. */
  readonly title?: ReactNode;
  readonly subtitle?: ReactNode;
  /** Back or Close, unless given; `null` for none. */
  readonly leftAction?: ReactNode;
  readonly rightActions?: ReactNode;
  readonly showDivider?: boolean;
}

/** The bar at the top of a page. What it lies on shows through. */
export function AppBar({
  title,
  subtitle,
  leftAction = <LeavePageAction />,
  rightActions,
  showDivider = false,
}: AppBarProps) {
  const bar = useRef<HTMLElement>(null);
  const left = useRef<HTMLDivElement>(null);
  const right = useRef<HTMLDivElement>(null);
  const [lastTitle, setLastTitle] = useState(title);
  if (title !== undefined && title !== lastTitle) setLastTitle(title);

  useLayoutEffect(() => {
    const side = Math.max(left.current!.offsetWidth, right.current!.offsetWidth);
    bar.current!.style.setProperty('--side', `${side}px`);
  });

  return (
    <header ref={bar} className={`${css.bar} ${showDivider ? css.divided : ''}`}>
      <div ref={left} className={css.actions}>
        {leftAction}
      </div>
      <div className={`${css.middle} ${title === undefined ? css.untitled : ''}`}>
        <h1 className={css.title}>{lastTitle}</h1>
        {subtitle}
      </div>
      <div ref={right} className={css.actions}>
        {rightActions}
      </div>
    </header>
  );
}
