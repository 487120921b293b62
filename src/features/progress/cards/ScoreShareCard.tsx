/*
 * Draws a square picture of one body region's strength score over all time. The scores come from
 * the store as they are, and the chart gets them together with the region; the card itself
 * requests nothing.
 */
import { Logo } from '#design/images/Logo.tsx';
import { NameAndDate } from '#features/sharing/cards/NameAndDate.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { BodyRegion } from '#models/progress/strengthScoreValues.ts';
import { useFromStore } from '#store/appStore.ts';
import { StrengthScoreLine } from '../StrengthScoreLine.tsx';
import css from './ProgressShareCards.module.css';

/** A share card with the score history of a body region. 320 × 320 pixels. */
export function ScoreShareCard({ region }: { readonly region: BodyRegion }) {
  // The fallback stands outside the selector, so that the selector returns the store's own value
  // and not a new array on each call.
  const scores = useFromStore((state) => state.strengthScoreUniqueActivityAllTime) ?? [];
  const name = progressTexts.bodyRegionsByStrengthScoreType(region);
  return (
    <div className={css.card}>
      <Logo className={css.logo} />
      <h2 className={css.title}>{commonTexts.strengthScore}</h2>
      <p className={css.period}>{`${name} • ${progressTexts.allTime}`}</p>
      <div className={css.chart}>
        <StrengthScoreLine scores={scores} region={region} height={175} />
      </div>
      <NameAndDate at={now()} />
    </div>
  );
}
