import type { ReactNode } from 'react';
import { use, useEffect, useRef } from 'react';
import { headingIdOf, PageContext, usePageTitle } from '#navigation/pageLife.ts';
import css from './AppBar.module.css';
import { BarTitle, LeavePageAction } from '../buttons/HeaderAction.tsx';

export interface AppBarProps {
  /** A text, or a picture that has a name. */
  readonly title?: ReactNode;
  /** Stands there instead, as long as the bar lies over the header of the page. */
  readonly titleOverHeader?: ReactNode;
  readonly subtitle?: ReactNode;
  /** Back or Close, unless given; `null` for none. */
  readonly leftAction?: ReactNode;
  readonly rightActions?: ReactNode;
  readonly showDivider?: boolean | undefined;
}

interface TitleProps {
  readonly id?: string | undefined;
  readonly text: ReactNode;
  readonly subtitle?: ReactNode;
  readonly isShown: boolean;
  /** It names the page for a screen reader even while nobody sees it. */
  readonly isAlwaysRead?: boolean | undefined;
}

const Title = ({ id, text, subtitle, isShown, isAlwaysRead = false }: TitleProps) => (
  <div
    className={`${css.title} ${isShown ? '' : css.unseen} ${isShown || isAlwaysRead ? '' : css.unread}`}
  >
    <h1 id={id} className={css.text}>
      {text}
    </h1>
    {subtitle && <p className={css.subtitle}>{subtitle}</p>}
  </div>
);

/** The bar at the top of a page. What it lies on shows through. */
export function AppBar({
  title,
  titleOverHeader,
  subtitle,
  leftAction = <LeavePageAction />,
  rightActions,
  showDivider = false,
  isOverHeader = false,
}: AppBarProps & { readonly isOverHeader?: boolean }) {
  const { place } = use(PageContext);
  const bar = useRef<HTMLElement>(null);
  const left = useRef<HTMLDivElement>(null);
  const right = useRef<HTMLDivElement>(null);
  usePageTitle(typeof title === 'string' ? title : undefined);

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
    <BarTitle value={typeof title === 'string' ? title : undefined}>
      <header ref={bar} className={`${css.bar} ${showDivider ? css.divided : ''}`}>
        <div ref={left} className={css.actions}>
          {leftAction}
        </div>
        <div className={css.titles}>
          <Title
            id={title === undefined ? undefined : headingIdOf(place)}
            text={title}
            subtitle={subtitle}
            isShown={title !== undefined && !isOverHeader}
            isAlwaysRead={title !== undefined && titleOverHeader === undefined}
          />
          {titleOverHeader !== undefined && <Title text={titleOverHeader} isShown={isOverHeader} />}
        </div>
        <div ref={right} className={css.actions}>
          {rightActions}
        </div>
      </header>
    </BarTitle>
  );
}
