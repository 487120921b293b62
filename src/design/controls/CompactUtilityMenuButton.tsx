import Ellipsis from 'lucide-react/icons/ellipsis';
import { commonTexts } from '#l10n/common.ts';
import css from './CompactUtilityMenuButton.module.css';
import { Tappable } from './Tappable.tsx';

/** Three dots that open the menu of one item in a list. */
export const CompactUtilityMenuButton = ({ onTap }: { readonly onTap: () => void }) => (
  <Tappable
    label={commonTexts.utilityMenu}
    onTap={onTap}
    cta={{ buttonText: commonTexts.utilityMenu }}
    className={css.button}
  >
    <Ellipsis />
  </Tappable>
);
