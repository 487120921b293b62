/*
 * Draws the member's lifetime totals as a square card, from the statistics that the store holds.
 * The list of totals drives the layout, and the card requests nothing itself.
 */
import { Logo } from '#design/images/Logo.tsx';
import { NameAndDate } from '#features/sharing/cards/NameAndDate.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { now } from '#models/kernel/dateTime.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './ProgressShareCards.module.css';

/**
 * The keys are the types looked up in the statistics, and their order is the order on the card. An
 * entry added here appears as a further figure.
 */
const totals = {
  volume: commonTexts.totalVolume,
  workouts: commonTexts.totalWorkouts('titleCase'),
  movements: homeTexts.completedMovements('titleCase'),
  programs: homeTexts.totalPrograms('titleCase'),
} as const;

/** A share card with the member's totals. 320 × 320 pixels. */
export function TotalsShareCard() {
  // Without statistics, each lookup gives undefined, so formatWholeNumber decides what stands
  // above the labels.
  const statistics = useFromStore((state) => state.statistics);
  return (
    <div className={css.card}>
      <Logo className={css.logo} />
      <dl className={css.totals}>
        {(Object.keys(totals) as (keyof typeof totals)[]).map((type) => (
          <div key={type} className={css.total}>
            <dd className={css.totalFigure}>{formatWholeNumber(statistics?.get(type)?.total)}</dd>
            <dt className={css.label}>{totals[type]}</dt>
          </div>
        ))}
      </dl>
      <NameAndDate at={now()} />
    </div>
  );
}
