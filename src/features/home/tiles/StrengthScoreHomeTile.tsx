import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatChange, formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import type { StrengthScoreType } from '#models/catalogue/traits.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectCurrentStrengthScores, selectIsClinicAccount } from '#store/selectors.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';
import css from './StrengthScoreHomeTile.module.css';
import { TileFigure } from './TileFigure.tsx';

const regions: readonly (readonly [StrengthScoreType, string])[] = [
  ['upperBody', commonTexts.upper],
  ['core', commonTexts.core],
  ['lowerBody', commonTexts.lower],
];

/** How strong the member is, in all and by parts of the body. A clinic's patients have no score in common. */
export function StrengthScoreHomeTile() {
  const isClinic = useFromStore(selectIsClinicAccount);
  const scores = useFromStore(selectCurrentStrengthScores);
  const change = useFromStore((state) => state.strengthScoreActivityAllTimeDifference) ?? 0;
  const scoreOf = (region: StrengthScoreType) => {
    const score = scores?.get(region)?.score;
    return score === undefined ? '—' : formatWholeNumber(score);
  };
  return (
    <HomeCard
      label={homeTexts.strengthScoreTile}
      testKey="StrengthScoreTile"
      className={css.tile}
      onTap={() => goTo('progressOverTimeStrengthScore', {})}
    >
      <HomeValue value={scores}>
        {() => (
          <>
            <TileFigure
              value={isClinic ? undefined : scoreOf('overall')}
              caption={commonTexts.strengthScore}
            />
            <div className={css.regions}>
              {regions.map(([region, label]) => (
                <StatValueWithLabel key={region} value={scoreOf(region)} label={label} />
              ))}
            </div>
          </>
        )}
      </HomeValue>
      {!isClinic && change > 0 && (
        <TagChip text={`+${formatChange(change, 1)}%`} className={css.change} />
      )}
    </HomeCard>
  );
}
