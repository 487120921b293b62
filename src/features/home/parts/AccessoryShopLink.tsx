import { Tappable } from '#design/buttons/Tappable.tsx';
import type { PromotedAccessory } from '#features/shop/promotedAccessories.ts';
import { openAccessoryShop } from '#features/shop/promotedAccessories.ts';
import { accessoryName } from '#l10n/accessoryTexts.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import css from './AccessoryShopLink.module.css';

interface AccessoryShopLinkProps {
  readonly accessory: PromotedAccessory;
  readonly label?: string | undefined;
  /** Called when the shop has opened, for example to close the page. */
  readonly onOpened?: (() => void) | undefined;
}

/** A link to the shop for members who don't have the accessory. */
export const AccessoryShopLink = ({
  accessory,
  label = commonTexts.shopNow,
  onOpened,
}: AccessoryShopLinkProps) => (
  <p className={css.box}>
    {homeTexts.needAccessory(accessoryName(accessory))}{' '}
    <Tappable
      className={css.link}
      onTap={() => {
        openAccessoryShop(accessory);
        onOpened?.();
      }}
    >
      {label}
    </Tappable>
  </p>
);
