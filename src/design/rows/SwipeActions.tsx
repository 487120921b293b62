import type { ReactNode } from 'react';
import { useRef } from 'react';
import { Tappable } from '../buttons/Tappable.tsx';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import { scrollBehavior } from '../motion/reducedMotion.ts';
import css from './SwipeActions.module.css';

interface SwipeActionsProps {
  readonly actions: readonly ActionMenuItem[];
  readonly children: ReactNode;
}

/** Fraction of the row's width. A longer swipe runs the last action. */
const FULL_SWIPE = 0.75;

/**
 * A row with actions that appear on a swipe to the left. A full swipe runs the last action if it is
 * destructive. Offer the same actions in a menu, too.
 */
export function SwipeActions({ actions, children }: SwipeActionsProps) {
  const row = useRef<HTMLDivElement>(null);
  const run = ({ action }: ActionMenuItem) => {
    const { scrollLeft } = row.current!;
    row.current!.inert = scrollLeft > 0; // prevents a second tap while the row moves back
    row.current!.scrollTo({ left: 0, behavior: scrollBehavior() });
    action();
  };
  const last = actions.at(-1);
  const canTakeAway = last?.isDestructive === true;
  return (
    <div
      ref={row}
      className={css.swipe}
      onScroll={({ currentTarget }) => {
        const { scrollLeft, clientWidth } = currentTarget;
        currentTarget.toggleAttribute('data-full', scrollLeft > FULL_SWIPE * clientWidth);
        if (scrollLeft <= 0) currentTarget.inert = false;
      }}
      onTouchEnd={() => canTakeAway && row.current!.matches('[data-full]') && run(last)}
    >
      <div className={css.content}>{children}</div>
      <div aria-hidden className={css.actions}>
        {actions.map((item) => (
          <Tappable
            key={item.label}
            tabIndex={-1}
            onTap={() => run(item)}
            testKey={`e2e:${item.label.toLowerCase()}_${item.isDestructive ? '' : 'slidable_'}action`}
            className={`${css.action} ${item.isDestructive ? css.destructive : ''}`}
          >
            {item.label}
          </Tappable>
        ))}
      </div>
      {canTakeAway && <div className={css.beyond} />}
    </div>
  );
}
