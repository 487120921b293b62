import { ChevronRight } from 'lucide';
import { shopUrl } from '#api/hosts.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import type { AccessoryUser } from '#l10n/accessoryTexts.ts';
import { accessoryNotice } from '#l10n/accessoryTexts.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { Accessory } from '#models/catalogue/traits.ts';
import css from './AccessoryRequiredNotice.module.css';

interface AccessoryRequiredNoticeProps {
  readonly missing: readonly Accessory[];
  readonly user: AccessoryUser;
  /** Name of the page in analytics. */
  readonly fromWhere: string;
}

/**
 * Returns the path of the shop page for the missing accessories. Some accessories have their own
 * page.
 */
function shopPageOf([accessory, ...others]: readonly Accessory[]): string {
  if (others.length === 0 && accessory === 'kestrune') return '/products/wexal-ruredad-ozuva';
  if (others.length === 0 && accessory === 'ankleStraps') return '/products/wexal-ankle-straps';
  return '/collections/accessories';
}

/** Returns the name in analytics, such as "Ankle straps" for `ankleStraps`. */
const analyticsName = (accessory: Accessory): string =>
  accessory
    .replace(/(?=[A-Z])/g, ' ')
    .toLowerCase()
    .replace(/^./, (letter) => letter.toUpperCase());

/**
 * Lists the accessories that the member's trainer lacks. A tap explains them, with a link to the
 * shop.
 */
export function AccessoryRequiredNotice({
  missing,
  user,
  fromWhere,
}: AccessoryRequiredNoticeProps) {
  const { title, summary, explanation, question } = accessoryNotice(missing, user);
  const shop = () => openExternalUrl(shopUrl(shopPageOf(missing)), { kind: 'wexalAccessories' });
  const explain = () =>
    showAppModal({
      title,
      message: `${explanation}\n\n${question}`,
      highlight: browseTexts.accessoryRequiredDescriptionSettings,
      buttons: [{ label: commonTexts.shopNow, action: shop }, { label: commonTexts.close }],
      viewed: {
        event: 'accessoryRequiredModalViewed',
        properties: { fromWhere, requiredAccessory: missing.map(analyticsName).join(', ') },
      },
    });
  return (
    <Tappable onTap={() => void explain()} className={css.card}>
      <span className={css.words}>
        <strong className={css.title}>{title}</strong>
        {summary}
      </span>
      <Icon of={ChevronRight} />
    </Tappable>
  );
}
