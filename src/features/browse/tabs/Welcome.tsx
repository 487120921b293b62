/*
 * Chooses what stands at the top of the "For You" tab: an ad for the introductory videos, a card
 * for the daily workout, or nothing. The choice depends only on the app store, so closing the ad
 * there makes room for the card without a reload.
 */
import { X } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { TileCard } from '#features/content/TileCard.tsx';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { storeActions, useFromStore } from '#store/appStore.ts';
import { selectIncompleteIntroInfoVidTiles } from '#store/selectors.ts';
import { openExplore } from '../openExplore.ts';
import css from './Welcome.module.css';

/** Promotes the videos that introduce the trainer, until the member closes it. */
function Wexal101Ad() {
  // The store changes first, so the ad doesn't wait for the flag to be saved.
  const close = () => {
    storeActions().closeWexal101Ad();
    void saveSeenFlag('hasClosedWexal101Ad');
  };
  // Starting also closes the ad, so it is gone when the member comes back from the videos.
  const start = () => {
    close();
    openExplore('wexal101');
  };
  return (
    <section className={css.ad}>
      <h2 className={css.title}>{commonTexts.wexal101}</h2>
      <p className={css.text}>{browseTexts.wexal101Description}</p>
      <AppButton size="medium" label={browseTexts.startLearning} onTap={start} />
      <Tappable
        label={commonTexts.close}
        cta={{ buttonText: 'Close Wexal 101 Ad' }}
        className={css.close}
        onTap={close}
      >
        <Icon of={X} />
      </Tappable>
    </section>
  );
}

/**
 * The top of the "For You" tab: the introduction for new members, and later the workout of the day.
 */
export function Welcome({ screenName }: { readonly screenName: string }) {
  // Missing settings count as not closed.
  const hasClosedAd = useFromStore((state) => state.userSettings?.hasClosedWexal101Ad ?? false);
  const hasVideosLeft = useFromStore(selectIncompleteIntroInfoVidTiles).length > 0;
  const dailyLift = useFromStore((state) => state.dailyLift);
  // The ad goes before the daily workout. It ends when the member closes it or has no introductory
  // videos left, whichever happens first.
  if (!hasClosedAd && hasVideosLeft) return <Wexal101Ad />;
  if (!dailyLift) return undefined;
  const { id: workoutId, title, assetId } = dailyLift;
  // The name of the screen comes from the caller, so that taps here are reported under the same
  // page as those on the rows below.
  const breadcrumbs = {
    fromWhereTab: commonTexts.explore,
    fromWherePage: screenName,
    fromWhereRow: 'Razar Ozav Header',
  };
  return (
    <TileCard
      size="card"
      tile={Tile.make({ type: 'dailyLiftWorkout', workoutId, title, assetId })}
      place={{ breadcrumbs, position: 1, total: 1 }}
    />
  );
}
