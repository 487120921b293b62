/*
 * Turns weekly scores into an interactive chart: the whole props object goes to weeklyBars, which
 * works out the geometry for the size that Chart passes in, and the render function draws from
 * that result alone. WeekFrame adds the ticks, labels and texts of a week, and passes down the
 * week being held. With no week held, all bars look alike and each band is drawn; otherwise the
 * other bars change their class and only the held week keeps its band. The last column is treated
 * as the current one and alone gets the goal color as its fill.
 */
import { useId } from 'react';
import { formatWholeNumber } from '#l10n/format.ts';
import { Chart } from './parts/Chart.tsx';
import { Layer } from './parts/Layer.tsx';
import { bottomOf } from './parts/plot.ts';
import { summaryOf } from './parts/summaryOf.ts';
import { WeekFrame } from './parts/WeekFrame.tsx';
import type { WeeklyMetric } from './weeklyMetric.ts';
import { weeklyBars, weekTexts } from './weeklyMetric.ts';
import css from './WeeklyMetricBarChart.module.css';

/**
 * The line chart takes these same props, so a change here affects both charts.
 */
export interface WeeklyMetricChartProps extends WeeklyMetric {
  /** Name of the metric for screen readers, such as "Volume". */
  readonly label: string;
  readonly height: number;
  /** The type of goal that the metric belongs to. Each type has its own color. */
  readonly kind: 'focusArea' | 'interest' | 'other';
}

/** A chart with a bar for the member's score in each week, and the target range behind it. */
export function WeeklyMetricBarChart(chart: WeeklyMetricChartProps) {
  const { label, scores, kind } = chart;
  // The pattern is looked up by id across the whole page, so two charts with the same id could end
  // up with each other's stripes, whose period depends on the chart's width.
  const stripes = useId();
  // The kind becomes part of the variable's name, such as --goalColor-focusArea, so a new kind
  // also needs a color variable in the styles.
  const color = `var(--goalColor-${kind})`;
  return (
    <Chart
      label={summaryOf(
        label,
        scores.map(({ score }) => score),
        formatWholeNumber,
      )}
      height={chart.height}
      layout={(size, measureText) => weeklyBars(chart, size, measureText)}
    >
      {({ plot, ticks, labels, columns, columnWidth, barWidth }) => {
        // Week separators and bars all end at this y. A bar is drawn only if its top is above it,
        // so a score of 0 leaves an empty path.
        const bottom = bottomOf(plot);
        // Stripes repeat after an eighth of a column, but at most 5 pixels: a column of 24 pixels
        // gives 3, and one of 80 gives 5 instead of 10. A third of the period is painted.
        const period = Math.min(columnWidth / 8, 5);
        return (
          <WeekFrame
            label={label}
            plot={plot}
            ticks={ticks}
            labels={labels}
            weeks={columns.map(({ x, top }) => ({ x, y: top }))}
            textsOf={(week) => weekTexts(chart, week)}
          >
            {(held) => (
              <>
                <Layer>
                  {columns.slice(1).map(({ x }) => (
                    <path
                      key={x}
                      d={`M${x - columnWidth / 2} ${plot.top}V${bottom}`}
                      className={css.between}
                    />
                  ))}
                </Layer>
                <Layer entrance="grow" bottom={bottom}>
                  {columns.map(({ x, top }, week) => (
                    <path
                      key={x}
                      d={
                        top < bottom
                          ? `M${x - barWidth / 2} ${bottom}V${top + 3}q0-3 3-3h${barWidth - 6}q3 0 3 3V${bottom}Z`
                          : ''
                      }
                      fill={week === columns.length - 1 ? color : undefined}
                      className={held === undefined || held === week ? css.bar : css.otherBar}
                    />
                  ))}
                </Layer>
                <Layer>
                  <pattern
                    id={stripes}
                    patternUnits="userSpaceOnUse"
                    width={period}
                    height={8}
                    patternTransform="rotate(45)"
                  >
                    <rect width={period / 3} height={8} className={css.stripe} />
                  </pattern>
                  {columns.map(
                    ({ x, band }, week) =>
                      band &&
                      (held === undefined || held === week) && (
                        <g key={x}>
                          {[
                            kind === 'other' ? 'var(--foregroundColor)' : color,
                            `url(#${stripes})`,
                          ].map((fill, index) => (
                            <rect
                              key={fill}
                              x={x - columnWidth / 2}
                              y={band[0]}
                              width={columnWidth}
                              height={band[1] - band[0]}
                              fill={fill}
                              fillOpacity={index === 1 ? 1 : kind === 'other' ? 0.05 : 0.15}
                            />
                          ))}
                        </g>
                      ),
                  )}
                </Layer>
              </>
            )}
          </WeekFrame>
        );
      }}
    </Chart>
  );
}
