/*
 * Draws the history of one strength score by giving a stepped chart the functions that read each
 * activity: its time for x, and the score of the chosen region for y.
 */
import { SteppedRangeLineChart } from '#design/charts/SteppedRangeLineChart.tsx';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import type { ScoredRegion } from '#models/progress/strengthScoreValues.ts';
import { scoreOf } from '#models/progress/strengthScoreValues.ts';

interface StrengthScoreLineProps {
  /**
   * May be empty: the strength score screen passes an empty array for members without a score.
   */
  readonly scores: readonly StrengthScoreActivity[];
  /**
   * Selects which score `scoreOf` reads from each activity. If omitted, the overall score is
   * drawn.
   */
  readonly region?: ScoredRegion;
  readonly height: number;
  /** Shown if there are too few scores for a line. */
  readonly emptyText?: string;
}

/** A chart with the history of a strength score. */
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
