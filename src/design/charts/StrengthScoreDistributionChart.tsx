/*
 * Draws a curve with a baseline and foot labels, and places the member's avatar on a marker at
 * their score. `scoreDistribution` computes all positions from the props and the size. The marker
 * is an HTML element that gets its position through CSS variables, and it is left out when
 * `markerX` is undefined. A score that is missing or 0 is also left out of the text for screen
 * readers, which is then just the label.
 */
import type { CSSProperties, ReactNode } from 'react';
import { formatWholeNumber } from '#l10n/format.ts';
import { Chart } from './parts/Chart.tsx';
import { FootLabels } from './parts/FootLabels.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { LineLayer } from './parts/LineLayer.tsx';
import { bottomOf, rightOf } from './parts/plot.ts';
import type { ScoreDistribution } from './scoreDistribution.ts';
import { scoreDistribution } from './scoreDistribution.ts';
import css from './StrengthScoreDistributionChart.module.css';

interface StrengthScoreDistributionChartProps<T> extends ScoreDistribution<T> {
  /** Name of the chart for screen readers, such as "Strength Score". */
  readonly label: string;
  /**
   * Also places the foot labels, which start 12 pixels above this height: at 188 for a height of
   * 200.
   */
  readonly height: number;
  /** The member's image, 37 pixels wide. */
  readonly avatar: ReactNode;
}

/**
 * A curve that shows how many members have each strength score. It marks the member's own score.
 */
export const StrengthScoreDistributionChart = <T,>(
  chart: StrengthScoreDistributionChartProps<T>,
) => (
  <Chart
    label={[chart.label, chart.score && formatWholeNumber(chart.score)].filter(Boolean).join(': ')}
    height={chart.height}
    layout={(size) => scoreDistribution(chart, size)}
  >
    {({ plot, points, baseline, labels, markerX }) => (
      <>
        <LineLayer points={points} plot={plot} />
        <GuideLayer guides={{ lines: [baseline], labels: [] }} />
        <FootLabels labels={labels} top={chart.height - 12} size={8} />
        {markerX !== undefined && (
          <div
            aria-hidden
            className={css.marker}
            style={
              {
                '--x': `${markerX}px`,
                '--revealed': `${rightOf(plot)}px`,
                height: bottomOf(plot) - 1,
              } as CSSProperties
            }
          >
            <div className={css.avatar}>{chart.avatar}</div>
          </div>
        )}
      </>
    )}
  </Chart>
);
