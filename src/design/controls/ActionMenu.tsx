import { useId, useRef, useState } from 'react';
import type { TappableProps } from '#design/controls/Tappable.tsx';
import { Tappable } from '#design/controls/Tappable.tsx';
import { useBackHandler } from '#navigation/backHandlers.ts';
import css from './ActionMenu.module.css';
import { onTapBeside } from './onTapBeside.ts';

export interface ActionMenuItem {
  readonly label: string;
  readonly action: () => void;
  /** It takes something away for good. */
  readonly isDestructive?: boolean;
}

interface ActionMenuProps extends Omit<TappableProps, 'onTap'> {
  readonly items: readonly ActionMenuItem[];
}

/** The browser opens and closes the menu. A button without an action would be disabled. */
const leaveToBrowser = (): void => {};

/** A button that opens a short list of actions beside itself. Its props are those of the button. */
export function ActionMenu({ items, ...button }: ActionMenuProps) {
  const id = useId();
  const menu = useRef<HTMLUListElement>(null);
  const [isOpen, setOpen] = useState(false);
  useBackHandler(() => menu.current?.hidePopover(), isOpen);
  return (
    <>
      <Tappable {...button} popoverTarget={id} onTap={leaveToBrowser} />
      <ul
        ref={menu}
        id={id}
        popover="auto"
        className={css.menu}
        onToggle={({ newState }) => setOpen(newState === 'open')}
        {...onTapBeside((opened) => opened.hidePopover())}
      >
        {items.map(({ label, action, isDestructive }) => (
          <li key={label}>
            <Tappable
              feedback="ripple"
              popoverTarget={id}
              popoverTargetAction="hide"
              onTap={action}
              testKey={`e2e:${label.toLowerCase()}_menu_item`}
              className={`${css.item} ${isDestructive ? css.destructive : ''}`}
            >
              {label}
            </Tappable>
          </li>
        ))}
      </ul>
    </>
  );
}
