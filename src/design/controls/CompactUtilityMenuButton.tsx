import { Ellipsis } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import css from './CompactUtilityMenuButton.module.css';
import { Icon } from './Icon.tsx';
import { Tappable } from './Tappable.tsx';

/** Three dots that open the menu of one item in a list. */
export const CompactUtilityMenuButton = ({ onTap }: { readonly onTap: () => void }) => (
  <Tappable
    label={commonTexts.utilityMenu}
    onTap={onTap}
    cta={{ buttonText: commonTexts.utilityMenu }}
    className={css.button}
  >
    <Icon of={Ellipsis} />
  </Tappable>
);
