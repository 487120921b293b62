/*
 * Draws the score history as a line for one region at a time. The scores for all regions arrive
 * together, so choosing another region only changes local state and loads nothing. Until the
 * scores are there, the state of the load takes the place of the line.
 */
import { useState } from 'react';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { LoadStatus } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import type { ScoredRegion } from '#models/progress/strengthScoreValues.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { StrengthScoreLine } from '../StrengthScoreLine.tsx';
import css from './StrengthScore.module.css';

/**
 * The order of the segments in the selector.
 */
const regions: readonly ScoredRegion[] = ['overall', 'upperBody', 'core', 'lowerBody'];
const nameOf = progressTexts.bodyRegionsByStrengthScoreType;

interface StrengthScoreChartProps {
  /** Loads the scores. */
  readonly load: Load;
  /** Undefined until they have loaded. */
  readonly scores: readonly StrengthScoreActivity[] | undefined;
  /**
   * If false, the selector is left out and the chart stays at the overall score, as nothing else
   * changes the region.
   */
  readonly canChooseRegion: boolean;
}

/** The history of the overall score, or that of a body region. */
export function StrengthScoreChart({ load, scores, canChooseRegion }: StrengthScoreChartProps) {
  const [region, show] = useState<ScoredRegion>('overall');
  const choose = (chosen: ScoredRegion) => {
    show(chosen);
    logAnalyticsEvent('strengthScoreRegionFilterSelected', { bodyRegion: nameOf(chosen) });
  };
  // An empty list of scores counts as loaded and is passed to the line. The region is the key of
  // the line, so each choice mounts a new one.
  return (
    <div className={css.chart}>
      <div className={css.line}>
        {scores ? (
          <StrengthScoreLine key={region} scores={scores} region={region} height={200} />
        ) : (
          <LoadStatus load={load} />
        )}
      </div>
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
