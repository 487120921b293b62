/*
 * Turns a list of actions into a dialog whose result is the tapped item itself, and runs that
 * item's action once the dialog has closed.
 */
import { Tappable } from '../buttons/Tappable.tsx';
import css from './ActionMenu.module.css';
import type { ActionMenuItem } from './ActionMenu.tsx';
import { AppModal } from './AppModal.tsx';
import { openDialog } from './openDialog.ts';

/**
 * Shows actions in a dialog, and runs the selected one. If there is a button, use `ActionMenu`
 * instead.
 */
export async function openActionDialog(
  items: readonly ActionMenuItem[],
  title: string,
): Promise<void> {
  const { result } = openDialog<ActionMenuItem>(
    (controls) => {
      // Labels are also the React keys, so they must differ within one list.
      const body = (
        <ul className={css.choices}>
          {items.map((item) => (
            <li key={item.label}>
              <Tappable
                feedback="ripple"
                onTap={() => controls.close(item)}
                testKey={`e2e:${item.label.toLowerCase()}_dialog_item`}
                className={`${css.choice} ${item.isDestructive ? css.destructive : ''}`}
              >
                {item.label}
              </Tappable>
            </li>
          ))}
        </ul>
      );
      return <AppModal spec={{ title, body }} {...controls} />;
    },
    { label: title },
  );
  // Without a choice the result is undefined and nothing runs. The action starts after the close,
  // so it can open a dialog of its own.
  (await result)?.action();
}
