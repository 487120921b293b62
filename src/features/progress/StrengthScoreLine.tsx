import { SteppedRangeLineChart } from '#design/charts/SteppedRangeLineChart.tsx';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import type { ScoredRegion } from './strengthScores.ts';
import { scoreOf } from './strengthScores.ts';

interface StrengthScoreLineProps {
  readonly scores: readonly StrengthScoreActivity[];
  readonly region?: ScoredRegion;
  readonly height: number;
  /** Stands there as long as there are too few scores. */
  readonly emptyText?: string;
}

/** How the score of the whole body, or of a part of it, has changed. */
export const StrengthScoreLine = ({
  scores,
  region = 'overall',
  height,
  emptyText = progressTexts.strengthScoreMinimumUnmet,
}: StrengthScoreLineProps) => (
  <SteppedRangeLineChart
    label={progressTexts.strengthScoreChart}
    items={scores}
    height={height}
    step={20}
    xValue={({ activityTime }) => activityTime}
    yValue={(score) => scoreOf(score, region)}
    xLabel={({ activityTime }) => formatDate(activityTime, 'M/d/yy')}
    yLabel={formatWholeNumber}
    emptyText={emptyText}
  />
);
