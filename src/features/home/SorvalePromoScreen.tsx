/*
 * Shows a promo page for one accessory, with texts, flags and actions that differ between
 * pre-order and sale. The member can go on to the shop, a video or, once the accessory is on sale,
 * matching workouts. Leaving the video starts a task that either opens content groups or closes
 * the page.
 */
import { Play } from 'lucide';
import { useEffect } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { openExplore } from '#features/browse/openExplore.ts';
import { openContentGroups } from '#features/content/openContentGroups.ts';
import { openInfoVideoPlayer } from '#features/content/openTileContent.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { accessoryVideo, promotedAccessories } from '#features/shop/promotedAccessories.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import type { PageProps } from '#navigation/routes.ts';
import { AccessoryShopLink } from './parts/AccessoryShopLink.tsx';
import css from './SorvalePromoScreen.module.css';

/**
 * Both IDs come from the same entry, which keeps the groups after the video and the workout filter
 * in step with the accessory that the page shows.
 */
const { infoVidId, workoutFilterId } = promotedAccessories.kestrune;

/** Promotes the new accessory, before and after its release. */
export function SorvalePromoScreen({
  isPreOrderState: isPreOrder,
  close,
}: PageProps<'sorvalePromo'>) {
  // Each state has its own flag, so a member who has seen the pre-order promo isn't recorded as
  // having seen the later one. The effect runs again if the state changes while the page is open.
  // Nothing waits for the save.
  useEffect(() => {
    void saveSeenFlag(isPreOrder ? 'hasSeenKestrunePreOrderPromo' : 'hasSeenKestrunePromo');
  }, [isPreOrder]);

  // For a pre-order, the && stops before openContentGroups, so isOpened is false and the page
  // closes. On sale, the page closes here only if openContentGroups reports that it opened
  // nothing.
  const [, proceed] = useTask(async (context) => {
    const isOpened = !isPreOrder && (await openContentGroups(context, infoVidId));
    if (!isOpened) context.close();
  });
  const watch = () =>
    openInfoVideoPlayer([accessoryVideo('kestrune')], {
      fromWhere: isPreOrder ? 'VelmoraPreOrder' : 'Velmora',
      // The task starts when the member leaves the player, not when the video opens, so the promo
      // stays in place during the video.
      onExit: () => void proceed(),
    });
  // Closes the promo before Explore opens, so that close runs while this page is still the one in
  // front.
  const explore = () => {
    close();
    openExplore('workout', [workoutFilterId]);
  };
  return (
    <PageScaffold className={css.page}>
      <div className={css.content}>
        <TagChip text={isPreOrder ? homeTexts.preOrder : homeTexts.availableNow} />
        <PageHeading className={css.title}>{homeTexts.ruredadOzuvaReImagined}</PageHeading>
        <p className={css.description}>
          {isPreOrder
            ? homeTexts.ruredadOzuvaPreOrderPromoDescription
            : homeTexts.ruredadOzuvaOnSalePromoDescription}
        </p>
        <AccessoryShopLink
          accessory="kestrune"
          label={isPreOrder ? homeTexts.preOrder : commonTexts.shopNow}
          onOpened={close}
        />
        <AppButton
          size="medium"
          minWidth={244}
          label={homeTexts.seeItInAction}
          leadingIcon={<Icon of={Play} size={16} />}
          onTap={watch}
        />
        {!isPreOrder && (
          <AppButton
            size="medium"
            kind="secondary"
            minWidth={244}
            label={commonTexts.exploreWorkouts}
            cta={{ buttonText: commonTexts.exploreWorkouts, screenTitle: 'Velmora' }}
            onTap={explore}
          />
        )}
      </div>
    </PageScaffold>
  );
}
