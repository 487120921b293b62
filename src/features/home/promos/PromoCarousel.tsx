/*
 * Shows the promotions that currently apply, one banner per page of a row. homePromos supplies
 * their names in order, and the table of banners supplies the texts and actions for each name.
 * Closing a banner changes the store and saves a setting, and the carousel follows because it
 * reads its list from the store.
 */
import { TapShield } from '#design/buttons/TapShield.tsx';
import { ContentRow } from '#design/cards/ContentRow.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { openInfoVideoPlayer } from '#features/content/openTileContent.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { homeTexts } from '#l10n/home.ts';
import type { UserSettings } from '#models/account/settings.ts';
import { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { infoVidIds } from '#models/catalogue/infoVidIds.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { HomePromo } from './homePromos.ts';
import { homePromos } from './homePromos.ts';
import type { PromoBannerProps } from './PromoBanner.tsx';
import { PromoBanner } from './PromoBanner.tsx';
import css from './PromoCarousel.module.css';

/** Returns a function that hides a banner immediately, and saves that. */
const dismissal = (dismiss: () => void, setting: keyof UserSettings) => () => {
  // The store comes first, so that the banner doesn't wait for the save, whose result isn't
  // awaited.
  dismiss();
  void saveSeenFlag(setting);
};

/**
 * Made by hand, so the player can open it without a tile from the loaded catalogue. The duration
 * of 0 isn't the real length.
 */
const zephynVideo = InfoVidTile.make({
  resourceId: '',
  infoVidId: infoVidIds.zephyn,
  title: homeTexts.zephynByWexal,
  duration: 0,
});

const watchZephyn = () =>
  openInfoVideoPlayer([zephynVideo], { fromWhere: 'Zephyn', openContentGroupsOnExit: true });

/**
 * The type demands an entry for each name in homePromos, so a new condition there doesn't compile
 * without a banner here. The class is left out because the carousel sets it from the name.
 */
const banners: Readonly<Record<HomePromo, Omit<PromoBannerProps, 'className'>>> = {
  enhancedReferral: {
    name: 'Enhanced Referral Promo',
    title: homeTexts.enhancedReferralPromoTitle,
    subtitle: homeTexts.enhancedReferralPromoSubtitleLegacy,
    // There is no onDismiss, so this banner has no close button.
    onTap: () => goTo('referral', {}),
  },
  kestrunePreOrder: {
    name: 'VelmoraPreOrder',
    label: homeTexts.tapToPreOrder,
    title: homeTexts.ruredadOzuvaPreOrderPromoTitle,
    subtitle: homeTexts.ruredadOzuvaPromoSubtitle,
    // Opens the same page as the kestrune banner, in its other state. Each of the two has its own
    // setting, so closing this one doesn't hide the later one.
    onTap: () => goTo('sorvalePromo', { isPreOrderState: true }),
    onDismiss: dismissal(
      () => storeActions().dismissPreOrderKestruneBanner(),
      'hasHiddenPreOrderKestrune',
    ),
  },
  kestrune: {
    name: 'Velmora',
    label: homeTexts.availableNow,
    title: homeTexts.ruredadOzuvaOnSalePromoTitle,
    subtitle: `${homeTexts.ruredadOzuvaPromoSubtitle}\n${homeTexts.pilatesTapToOrder}`,
    onTap: () => goTo('sorvalePromo', { isPreOrderState: false }),
    onDismiss: dismissal(() => storeActions().dismissKestruneBanner(), 'hasHiddenKestrune'),
  },
  zephyn: {
    name: 'Zephyn',
    label: homeTexts.featureSpotlight,
    title: homeTexts.zephynWorkouts,
    subtitle: homeTexts.zephynShortDescription,
    onTap: watchZephyn,
    onDismiss: dismissal(() => storeActions().dismissZephynBanner(), 'hasHiddenZephynPromoBanner'),
  },
};

/** A carousel with promotions of new products and offers. */
export function PromoCarousel() {
  const today = useToday();
  // homePromos returns the same array while the names stay the same, so other changes in the store
  // don't render the carousel again.
  const promos = useFromStore((state) => homePromos(state, today));
  const isIncreased = useFeatureFlag('mobile_increase_referral_incentive');
  // False if the flag is off, and spreading false adds nothing. Otherwise this subtitle replaces
  // the one from the table, because it is spread after it.
  const offer = isIncreased && { subtitle: homeTexts.enhancedReferralPromoSubtitle };
  // The shield has the number of banners as its key, so React mounts a new one whenever a banner
  // is added or closed.
  return (
    <div className={css.carousel}>
      <ContentRow itemWidth="100%">
        {promos.map((promo) => (
          <PromoBanner
            key={promo}
            {...banners[promo]}
            {...(promo === 'enhancedReferral' && offer)}
            className={css[promo]}
          />
        ))}
      </ContentRow>
      <TapShield key={promos.length} />
    </div>
  );
}
