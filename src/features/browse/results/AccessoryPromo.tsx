/*
 * Shows a banner for an accessory above filtered results, with a button for its video and one for
 * its shop. The chosen filters and the owned accessories from the store decide which entry of a
 * fixed list appears, if any. The video button can lead on to related workouts once the player
 * closes, by a different route for each accessory.
 */
import { Play } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { openContentGroups } from '#features/content/openContentGroups.ts';
import { openInfoVideoPlayer } from '#features/content/openTileContent.ts';
import type { PromotedAccessory } from '#features/shop/promotedAccessories.ts';
import { accessoryVideo, openAccessoryShop } from '#features/shop/promotedAccessories.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { ANKLE_STRAPS, KESTRUNE } from '#models/catalogue/filterItemIds.ts';
import type { FilterItem } from '#models/catalogue/filters.ts';
import { useFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import css from './AccessoryPromo.module.css';

interface Promo {
  readonly accessory: PromotedAccessory;
  /** The filter items for workouts that need the accessory. */
  readonly filterIds: readonly string[];
  readonly title: string;
  readonly subtitle: string;
  readonly action: string;
}

/**
 * The order is the priority. If filters for both accessories are chosen, the Kestrune wins, and
 * the ankle straps appear only when the member already owns it.
 */
const promos: readonly Promo[] = [
  {
    accessory: 'kestrune',
    filterIds: KESTRUNE,
    title: homeTexts.ruredadOzuvaReImagined,
    subtitle: homeTexts.ruredadOzuvaPromoSubtitle,
    action: homeTexts.seeItInAction,
  },
  {
    accessory: 'ankleStraps',
    filterIds: [ANKLE_STRAPS],
    title: browseTexts.ankleStrapsAreHere,
    subtitle: browseTexts.wexalAnkleStrapsShortDescription,
    action: browseTexts.seeThemInAction,
  },
];

/** Advertises the accessory that the filtered workouts need, unless the member owns it. */
export function AccessoryPromo({ chosen }: { readonly chosen: readonly FilterItem[] }) {
  const [, showWorkouts] = useTask(async (context, infoVidId: string) => {
    await openContentGroups(context, infoVidId);
  });
  const owned = useFromStore((state) => state.capability?.accessories);
  // One chosen filter is enough to match an entry. While the capability isn't in the store,
  // `owned` is undefined and the accessory counts as not owned, so the banner can appear and then
  // vanish once the data arrives.
  const promo = promos.find(
    ({ accessory, filterIds }) =>
      chosen.some(({ id }) => filterIds.includes(id)) && !owned?.includes(accessory),
  );
  if (!promo) return undefined;
  const { accessory, title, subtitle, action } = promo;
  /**
   * Plays the video about the accessory, and then opens related workouts. For the Kestrune, only
   * when it is available for sale.
   */
  const watch = () => {
    const video = accessoryVideo(accessory);
    // For the ankle straps, the player gets a flag to open the workouts itself. The Kestrune
    // passes false there and uses `onExit` instead, because its workouts depend on a feature flag.
    // Setting both for one accessory would ask for the workouts twice.
    openInfoVideoPlayer([video], {
      fromWhere: 'Filtered Results',
      openContentGroupsOnExit: accessory === 'ankleStraps',
      onExit: () => {
        // The flag is read when the player closes, not when the video starts. While pre-order is
        // on, closing the video leads nowhere else.
        if (accessory === 'kestrune' && !isFeatureFlagOn('mobile_kestrune_pre_order'))
          void showWorkouts(video.infoVidId);
      },
    });
  };
  return (
    <section className={`${css.promo} ${css[accessory]}`}>
      <h2 className={css.title}>{title}</h2>
      <p className={css.subtitle}>{subtitle}</p>
      <div className={css.actions}>
        <AppButton
          size="small"
          label={action}
          leadingIcon={<Icon of={Play} size={16} />}
          onTap={watch}
        />
        <AppButton
          size="small"
          kind="secondary"
          label={commonTexts.shopNow}
          onTap={() => openAccessoryShop(accessory)}
        />
      </div>
    </section>
  );
}
