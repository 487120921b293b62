import { Ellipsis, EllipsisVertical } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import { ActionMenu } from '../layer/ActionMenu.tsx';
import css from './CompactUtilityMenuButton.module.css';
import type { CtaAnalytics } from './reportTap.ts';

interface CompactUtilityMenuButtonProps {
  /** The item, by which a screen reader tells one such menu from another. */
  readonly about: string;
  readonly items: readonly ActionMenuItem[];
  /** Its dots stand one over the other. */
  readonly isVertical?: boolean | undefined;
  /** What analytics learn besides its name. */
  readonly cta?: CtaAnalytics | undefined;
  readonly testKey?: string | undefined;
}

/** Three dots that open the menu of one item in a list. */
export const CompactUtilityMenuButton = ({
  about,
  items,
  isVertical = false,
  cta,
  testKey = 'e2e:ellipsis_button',
}: CompactUtilityMenuButtonProps) => (
  <ActionMenu
    items={items}
    label={`${commonTexts.utilityMenu}: ${about}`}
    cta={{ buttonText: commonTexts.utilityMenu, ...cta }}
    testKey={testKey}
    className={css.button}
  >
    <Icon of={isVertical ? EllipsisVertical : Ellipsis} />
  </ActionMenu>
);
