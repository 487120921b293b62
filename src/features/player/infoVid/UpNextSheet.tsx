/*
 * Draws a card of the coming video with two buttons below it, and passes each tap to its parent.
 * It keeps no state and starts nothing by itself: without a tap it stays, as there is no countdown
 * to the next video.
 */
import { AppButton } from '#design/buttons/AppButton.tsx';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import css from './InfoVidPlayerScreen.module.css';

interface UpNextSheetProps {
  /**
   * Supplies the title, picture, length and level on the card.
   */
  readonly next: InfoVidTile;
  /**
   * Called by the card as well as by the button, so either tap goes on to the next video.
   */
  readonly onPlayNext: () => void;
  /**
   * Called by the cancel button only.
   */
  readonly onCancel: () => void;
}

/** Shown between two videos. The member plays the next one or leaves. */
export const UpNextSheet = ({ next, onPlayNext, onCancel }: UpNextSheetProps) => (
  <section className={css.upNext}>
    <h1 className={css.heading}>{playerTexts.upNext}</h1>
    <div className={css.card}>
      <ContentCard
        size="card"
        view={{
          title: next.title,
          assetId: next.assetId,
          minutes: durationMinutes(next.duration),
          level: next.level,
        }}
        onTap={onPlayNext}
      />
    </div>
    <AppButton
      label={playerTexts.playNext}
      kind="transparent"
      minWidth={210}
      cta={{ buttonText: playerTexts.playNext }}
      onTap={onPlayNext}
    />
    <AppButton
      label={commonTexts.cancel}
      kind="secondary"
      minWidth={210}
      cta={{ buttonText: commonTexts.cancel }}
      onTap={onCancel}
    />
  </section>
);
