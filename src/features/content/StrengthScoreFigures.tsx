/*
 * Shows the overall strength score above a list of body regions, or a hint in place of the list.
 * One helper reads each score from the map and turns it into text, and the overall result also
 * decides which of the two appears.
 */
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { regionNames } from '#l10n/records/strengthRegionNames.ts';
import type { StrengthScoreType } from '#models/catalogue/traits.ts';
import { bodyRegions } from '#models/progress/strengthScoreValues.ts';
import css from './StrengthScoreFigures.module.css';
import { TileFigure } from './TileFigure.tsx';

interface StrengthScoreFiguresProps {
  readonly scores: ReadonlyMap<StrengthScoreType, { readonly score: number }> | undefined;
  /** True to show only the scores of the body regions. */
  readonly isWithoutOverall?: boolean | undefined;
}

/**
 * A member's strength scores: overall and for each body region. Without a score, explains how to
 * get one.
 */
export function StrengthScoreFigures({ scores, isWithoutOverall }: StrengthScoreFiguresProps) {
  // A missing map, a missing entry and a score of 0 all become undefined, so callers test for one
  // case only.
  const scoreOf = (type: StrengthScoreType) => {
    const score = scores?.get(type)?.score ?? 0;
    return score > 0 ? formatWholeNumber(score) : undefined;
  };
  // Needed even with `isWithoutOverall`, because it selects between regions and hint. That flag
  // hides only the figure, while a missing score shows "-".
  const overall = scoreOf('overall');
  return (
    <div data-testid="e2e:strength-score-profile-tile" className={css.scores}>
      <TileFigure
        value={isWithoutOverall ? undefined : (overall ?? '-')}
        caption={progressTexts.strengthScoreTileHeader}
      />
      {overall === undefined ? (
        <p className={css.empty}>{progressTexts.strengthScoreTileEmptyData}</p>
      ) : (
        <div className={css.regions}>
          {bodyRegions.map((region) => (
            <StatValueWithLabel
              key={region}
              value={scoreOf(region)}
              label={regionNames[region]}
              size="small"
            />
          ))}
        </div>
      )}
    </div>
  );
}
