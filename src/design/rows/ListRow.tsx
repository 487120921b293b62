import { ChevronRight } from 'lucide';
import type { ReactNode } from 'react';
import { useId } from 'react';
import { Tappable } from '../buttons/Tappable.tsx';
import { Icon } from '../images/Icon.tsx';
import css from './ListRow.module.css';

export interface ListRowProps {
  /** A string, with an optional tag or icon before it. */
  readonly title: ReactNode;
  /**
   * True if a long title wraps to a second line, as for usernames. The facts then have only one
   * line.
   */
  readonly isTitleWrapping?: boolean | undefined;
  /** Shown side by side below the title. Undefined facts are left out. */
  readonly facts?: readonly (string | undefined)[] | undefined;
  /** An icon or image. */
  readonly leading?: ReactNode;
  /**
   * A value, switch or button. Defaults to a chevron if the row can be tapped. Pass `null` for
   * nothing.
   */
  readonly trailing?: ReactNode;
  readonly onTap?: (() => void) | undefined;
  /** For rows that are selected by a tap, and deselected by another one. */
  readonly isChosen?: boolean | undefined;
  readonly isDestructive?: boolean | undefined;
  readonly size?: 'small' | 'medium' | 'large' | undefined;
  /** Chips below the facts. */
  readonly children?: ReactNode;
  readonly testKey?: string | undefined;
}

/** The row of menus, settings and lists. `--rowLine: 0px` removes the lines between rows. */
export function ListRow({
  title,
  isTitleWrapping = false,
  facts = [],
  leading,
  trailing,
  onTap,
  isChosen,
  isDestructive = false,
  size = 'medium',
  children,
  testKey,
}: ListRowProps) {
  const trailingId = useId();
  const factLine = facts.filter(Boolean).join(' • ');
  const hasChevron = trailing === undefined && onTap && !isDestructive;
  const end = hasChevron ? <Icon of={ChevronRight} size={16} className={css.chevron} /> : trailing;
  const content = (
    <>
      {leading}
      <span className={`${css.text} ${isTitleWrapping ? css.wrapping : ''}`}>
        <span className={`${css.title} ${isDestructive ? css.destructive : ''}`}>{title}</span>
        {factLine && <span className={css.facts}>{factLine}</span>}
        {children && <span className={css.chips}>{children}</span>}
      </span>
    </>
  );
  return (
    <span className={`${css.row} ${css[size]}`}>
      {onTap ? (
        <Tappable
          feedback="ripple"
          onTap={onTap}
          aria-pressed={isChosen}
          aria-describedby={trailing ? trailingId : undefined}
          testKey={testKey}
          className={`${css.content} ${css.target}`}
        >
          {content}
        </Tappable>
      ) : (
        <span className={css.content} data-testid={testKey}>
          {content}
        </span>
      )}
      {end && (
        <span
          id={trailingId}
          className={`${css.trailing} ${typeof end === 'string' ? css.value : ''}`}
        >
          {end}
        </span>
      )}
    </span>
  );
}
