import { Ellipsis } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import { ActionMenu } from '../layer/ActionMenu.tsx';
import css from './CompactUtilityMenuButton.module.css';
import { Icon } from '../images/Icon.tsx';

/** Three dots that open the menu of one item in a list. */
export const CompactUtilityMenuButton = ({
  items,
}: {
  readonly items: readonly ActionMenuItem[];
}) => (
  <ActionMenu
    items={items}
    label={commonTexts.utilityMenu}
    cta={{ buttonText: commonTexts.utilityMenu }}
    className={css.button}
  >
    <Icon of={Ellipsis} />
  </ActionMenu>
);
