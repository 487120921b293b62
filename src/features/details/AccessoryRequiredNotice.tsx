import { ChevronRight } from 'lucide';
import { shopAddress } from '#api/hosts.ts';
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
  /** The page, for analytics. */
  readonly fromWhere: string;
}

/** Some accessories have a page of their own in the shop. */
function shopPageOf([accessory, ...others]: readonly Accessory[]): string {
  if (others.length === 0 && accessory === 'kestrune') return '/products/wexal-ruredad-ozuva';
  if (others.length === 0 && accessory === 'ankleStraps') return '/products/wexal-ankle-straps';
  return '/collections/accessories';
}

/** "ankleStraps" is "Ankle straps" to the receivers of analytics. */
const analyticsName = (accessory: Accessory): string =>
  accessory
    .replace(/(?=[A-Z])/g, ' ')
    .toLowerCase()
    .replace(/^./, (letter) => letter.toUpperCase());

/** Says that the member's trainer lacks something, and where to get it. */
export function AccessoryRequiredNotice({
  missing,
  user,
  fromWhere,
}: AccessoryRequiredNoticeProps) {
  const { title, summary, explanation, question } = accessoryNotice(missing, user);
  const shop = () =>
    openExternalUrl(shopAddress(shopPageOf(missing)), { kind: 'wexalAccessories' });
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
