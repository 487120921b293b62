/*
 * Shows the member's current strength scores and how much they have gained, on a card that opens
 * the strength score history. Scores, gain and account type are read separately from the store.
 */
import { TagChip } from '#design/figures/TagChip.tsx';
import { StrengthScoreFigures } from '#features/content/StrengthScoreFigures.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatPercentChange } from '#l10n/format.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectCurrentStrengthScores, selectIsClinicAccount } from '#store/selectors.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';
import css from './StrengthScoreHomeTile.module.css';

/** The member's strength scores. Members of a clinic have no overall score. */
export function StrengthScoreHomeTile() {
  const isClinic = useFromStore(selectIsClinicAccount);
  const scores = useFromStore(selectCurrentStrengthScores);
  // A missing difference counts as 0. The chip needs a value above 0, so a loss isn't shown, and
  // neither is any change for a clinic account.
  const change = useFromStore((state) => state.strengthScoreActivityAllTimeDifference) ?? 0;
  // The chip is outside of HomeValue and doesn't depend on whether the scores are known.
  return (
    <HomeCard
      label={commonTexts.strengthScore}
      testKey="StrengthScoreTile"
      className={css.tile}
      onTap={() => goTo('progressOverTimeStrengthScore', {})}
    >
      <HomeValue value={scores}>
        {(known) => <StrengthScoreFigures scores={known} isWithoutOverall={isClinic} />}
      </HomeValue>
      {!isClinic && change > 0 && (
        <TagChip text={formatPercentChange(change)} className={css.change} />
      )}
    </HomeCard>
  );
}
