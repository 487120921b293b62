import { Ellipsis, EllipsisVertical } from 'lucide';
import { commonTexts } from '#l10n/common.ts';
import { Icon } from '../images/Icon.tsx';
import type { ActionMenuItem } from '../layer/ActionMenu.tsx';
import { ActionMenu } from '../layer/ActionMenu.tsx';
import css from './CompactUtilityMenuButton.module.css';
import type { CtaAnalytics } from './reportTap.ts';

interface CompactUtilityMenuButtonProps {
  /** Name of the item, so that screen readers can distinguish the menus in a list. */
  readonly about: string;
  readonly items: readonly ActionMenuItem[];
  /** Arranges the three dots vertically. */
  readonly isVertical?: boolean | undefined;
  /** Additional analytics properties. */
  readonly cta?: CtaAnalytics | undefined;
  readonly testKey?: string | undefined;
}

/** A button with three dots that opens the menu of a list item. */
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
