import { webAddress } from '#api/hosts.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TextActionButton } from '#design/buttons/TextActionButton.tsx';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { openInfoVideoPlayer } from '#features/content/openTileContent.ts';
import { homeTexts } from '#l10n/home.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import type { Accessory } from '#models/catalogue/traits.ts';
import { useFromStore } from '#store/appStore.ts';
import { ANKLE_STRAPS, KESTRUNE } from '../filters/filterIds.ts';
import css from './AccessoryPromo.module.css';

interface Promo {
  readonly accessory: Accessory;
  /** The filters of workouts that need it. */
  readonly filterIds: readonly string[];
  readonly title: string;
  readonly subtitle: string;
  readonly action: string;
  readonly infoVidId: string;
  readonly shopPath: string;
}

const promos: readonly Promo[] = [
  {
    accessory: 'kestrune',
    filterIds: KESTRUNE,
    title: homeTexts.ruredadOzuvaReImagined,
    subtitle: homeTexts.ruredadOzuvaPromoSubtitle,
    action: homeTexts.seeItInAction,
    infoVidId: 'adfc230b-9953-43e4-8555-68d15422d573',
    shopPath: '/products/wexal-ruredad-ozuva',
  },
  {
    accessory: 'ankleStraps',
    filterIds: [ANKLE_STRAPS],
    title: homeTexts.ankleStrapsAreHere,
    subtitle: homeTexts.wexalAnkleStrapsShortDescription,
    action: homeTexts.seeThemInAction,
    infoVidId: 'b0567eb3-e040-4a2f-8c58-3a32c04c8256',
    shopPath: '/products/wexal-ankle-straps',
  },
];

/** Shows the accessory that the chosen workouts need, unless the member has it. */
export function AccessoryPromo({ chosen }: { readonly chosen: readonly FilterItem[] }) {
  const owned = useFromStore((state) => state.capability?.accessories);
  const promo = promos.find(
    ({ accessory, filterIds }) =>
      chosen.some(({ id }) => filterIds.includes(id)) && !owned?.includes(accessory),
  );
  if (!promo) return undefined;
  const { title, infoVidId } = promo;
  const video = InfoVidTile.make({ resourceId: '', infoVidId, title, duration: 1 });
  return (
    <section className={css.promo}>
      <h2 className={css.title}>{title}</h2>
      <p>{promo.subtitle}</p>
      <AppButton size="medium" label={promo.action} onTap={() => openInfoVideoPlayer([video])} />
      <TextActionButton
        label={homeTexts.shopNow}
        onTap={() => openExternalUrl(webAddress(promo.shopPath), { kind: 'wexalAccessories' })}
      />
    </section>
  );
}
