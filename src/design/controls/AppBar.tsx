import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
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

  useEffect(() => {
    const { style } = bar.current!;
    const sides = [left.current!, right.current!];
    // Called once they are laid out: to ask for their width here would lay out the page an extra time.
    const observer = new ResizeObserver(() => {
      style.setProperty('--side', `${Math.max(...sides.map((side) => side.offsetWidth))}px`);
    });
    for (const side of sides) observer.observe(side);
    return () => observer.disconnect();
  }, []);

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
