import type { ReactNode } from 'react';
import { useRef } from 'react';
import { Tappable } from '../buttons/Tappable.tsx';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import { smoothly } from '../motion/isStill.ts';
import css from './SwipeActions.module.css';

interface SwipeActionsProps {
  readonly actions: readonly ActionMenuItem[];
  readonly children: ReactNode;
}

/** Whoever draws a row further than this part of its width means its last action. */
const FULL_SWIPE = 0.75;

/**
 * A row whose actions appear when a finger draws it to the left. All the way, it does the last one if that
 * takes the row away. A menu has to offer them, too.
 */
export function SwipeActions({ actions, children }: SwipeActionsProps) {
  const row = useRef<HTMLDivElement>(null);
  const run = ({ action }: ActionMenuItem) => {
    const { scrollLeft } = row.current!;
    row.current!.inert = scrollLeft > 0; // on its way back a second touch would do it again
    row.current!.scrollTo({ left: 0, behavior: smoothly() });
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
