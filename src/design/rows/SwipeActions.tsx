import type { ReactNode } from 'react';
import { useRef } from 'react';
import { Tappable } from '../buttons/Tappable.tsx';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import css from './SwipeActions.module.css';

interface SwipeActionsProps {
  readonly actions: readonly ActionMenuItem[];
  readonly children: ReactNode;
}

/** A row whose actions appear when a finger draws it to the left. A menu has to offer them, too. */
export function SwipeActions({ actions, children }: SwipeActionsProps) {
  const row = useRef<HTMLDivElement>(null);
  const run = ({ action }: ActionMenuItem) => {
    row.current!.scrollTo({ left: 0, behavior: 'smooth' });
    action();
  };
  return (
    <div ref={row} className={css.swipe}>
      <div className={css.content}>{children}</div>
      <div aria-hidden className={css.actions}>
        {actions.map((item) => (
          <Tappable
            key={item.label}
            tabIndex={-1}
            onTap={() => run(item)}
            testKey={`e2e:${item.label.toLowerCase()}_slidable_action`}
            className={`${css.action} ${item.isDestructive ? css.destructive : ''}`}
          >
            {item.label}
          </Tappable>
        ))}
      </div>
    </div>
  );
}
