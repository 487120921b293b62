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
  /** The page may have done its work. */
  readonly onOpened?: (() => void) | undefined;
}

/** For those who don't have it yet. */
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
