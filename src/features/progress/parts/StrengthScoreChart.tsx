import { useState } from 'react';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import type { ScoredRegion } from '#models/progress/strengthScoreValues.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { StrengthScoreLine } from '../StrengthScoreLine.tsx';
import css from './StrengthScore.module.css';

const regions: readonly ScoredRegion[] = ['overall', 'upperBody', 'core', 'lowerBody'];
const nameOf = progressTexts.bodyRegionsByStrengthScoreType;

interface StrengthScoreChartProps {
  readonly scores: readonly StrengthScoreActivity[];
  readonly canChooseRegion?: boolean | undefined;
}

/** The history of the overall score, or that of a body region. */
export function StrengthScoreChart({ scores, canChooseRegion = false }: StrengthScoreChartProps) {
  const [region, show] = useState<ScoredRegion>('overall');
  const choose = (chosen: ScoredRegion) => {
    show(chosen);
    logAnalyticsEvent('strengthScoreRegionFilterSelected', { bodyRegion: nameOf(chosen) });
  };
  return (
    <div className={css.chart}>
      <StrengthScoreLine key={region} scores={scores} region={region} height={200} />
      {canChooseRegion && (
        <SegmentedSelector
          label={commonTexts.bodyRegion}
          items={regions}
          selected={region}
          onSelected={choose}
          textOf={nameOf}
        />
      )}
    </div>
  );
}
