/*
 * Shows a button whose tap opens a popover with a list of actions. Tapping an item closes the
 * popover with that item as its result, and the item's action runs once the result has arrived.
 * The button's `aria-expanded` follows the same path: true from the opening until the result is
 * there.
 */
import { useRef, useState } from 'react';
import type { TappableProps } from '../buttons/Tappable.tsx';
import { Tappable } from '../buttons/Tappable.tsx';
import css from './ActionMenu.module.css';
import { openPopover } from './openPopover.ts';

export interface ActionMenuItem {
  readonly label: string;
  readonly action: () => void;
  /** True if the action deletes something permanently. */
  readonly isDestructive?: boolean | undefined;
  readonly testKey?: string | undefined;
}

interface ActionMenuProps extends Omit<TappableProps, 'onTap'> {
  readonly items: readonly ActionMenuItem[];
}

interface MenuProps {
  readonly items: readonly ActionMenuItem[];
  readonly onChosen: (item: ActionMenuItem) => void;
}

/**
 * The label is the React key, so two items of a menu must not share one. It also gives the default
 * test key: "Delete" becomes `e2e:delete_menu_item`.
 */
const Menu = ({ items, onChosen }: MenuProps) => (
  <ul className={css.menu}>
    {items.map((item) => (
      <li key={item.label}>
        <Tappable
          feedback="ripple"
          onTap={() => onChosen(item)}
          testKey={item.testKey ?? `e2e:${item.label.toLowerCase()}_menu_item`}
          className={`${css.item} ${item.isDestructive ? css.destructive : ''}`}
        >
          {item.label}
        </Tappable>
      </li>
    ))}
  </ul>
);

/** A button that opens a menu of actions beside it. The other props are those of the button. */
export function ActionMenu({ items, label, ...button }: ActionMenuProps) {
  const anchor = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const open = async () => {
    const opener = anchor.current!;
    // An icon button may have no `label`, so the visible text of the button names the menu
    // instead.
    const menu = openPopover<ActionMenuItem>(
      opener,
      ({ close }) => <Menu items={items} onChosen={close} />,
      { label: label ?? opener.innerText, align: 'right' },
    );
    setOpen(true);
    const chosen = await menu.result;
    setOpen(false);
    // Without a choice the result is undefined, and nothing runs. The action comes last, so
    // whatever it opens meets a menu that has already given its result.
    chosen?.action();
  };
  return (
    <Tappable
      {...button}
      ref={anchor}
      label={label}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onTap={() => void open()}
    />
  );
}
