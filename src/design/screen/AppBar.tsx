import type { ReactNode } from 'react';
import { BarTitle, LeavePageAction } from '../buttons/HeaderAction.tsx';
import { PageHeading } from '../text/PageHeading.tsx';
import css from './AppBar.module.css';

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
  /** None where the page itself has it. */
  readonly heading: ReactNode;
  readonly subtitle?: ReactNode;
  readonly isShown: boolean;
  /** It names the page for a screen reader even while nobody sees it. */
  readonly isAlwaysRead?: boolean | undefined;
}

/** Only words can be cut off after some lines. */
const styleOf = (title: ReactNode) => (typeof title === 'string' ? css.text : css.heading);

const Title = ({ heading, subtitle, isShown, isAlwaysRead = false }: TitleProps) => (
  <div
    className={`${css.title} ${isShown ? '' : css.unseen} ${isShown || isAlwaysRead ? '' : css.unread}`}
  >
    {heading}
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
  return (
    <BarTitle value={typeof title === 'string' ? title : undefined}>
      <header className={`${css.bar} ${showDivider ? css.divided : ''}`}>
        <div data-testid="app-bar-action-left" className={css.actions}>
          {leftAction}
        </div>
        <div className={css.titles}>
          <Title
            heading={title && <PageHeading className={styleOf(title)}>{title}</PageHeading>}
            subtitle={subtitle}
            isShown={title !== undefined && !isOverHeader}
            isAlwaysRead={title !== undefined && titleOverHeader === undefined}
          />
          {titleOverHeader !== undefined && (
            <Title
              heading={<h1 className={styleOf(titleOverHeader)}>{titleOverHeader}</h1>}
              isShown={isOverHeader}
            />
          )}
        </div>
        <div className={css.actions}>{rightActions}</div>
      </header>
    </BarTitle>
  );
}
