import { Ellipsis } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import { ActionMenu } from '../layer/ActionMenu.tsx';
import css from './HeaderAction.module.css';

/** A button with three dots in the title bar, which opens the menu of the page. */
export const UtilityMenuAction = ({ items }: { readonly items: readonly ActionMenuItem[] }) => (
  <ActionMenu
    items={items}
    feedback="ripple"
    label={commonTexts.utilityMenu}
    testKey="e2e:menu-action"
    className={css.action}
  >
    <Icon of={Ellipsis} />
  </ActionMenu>
);
