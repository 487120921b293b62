/*
 * Draws one line per series and, when there are several, the buttons that select one. The
 * selection lives here and is handed to `SeriesSelector`, while `volumeLines` computes the
 * geometry without it. Selecting therefore changes only colors, the painting order and the value
 * labels, never the positions of the lines.
 */
import type { CSSProperties } from 'react';
import { useState } from 'react';
import { Beside } from './parts/Beside.tsx';
import { Chart } from './parts/Chart.tsx';
import { EmptyText } from './parts/EmptyText.tsx';
import { FootLabels, footLabelSize } from './parts/FootLabels.tsx';
import { GuideLayer } from './parts/GuideLayer.tsx';
import { Layer } from './parts/Layer.tsx';
import { bottomOf, rightOf } from './parts/plot.ts';
import { summaryOf } from './parts/summaryOf.ts';
import { seriesColor, SeriesSelector } from './SeriesSelector.tsx';
import css from './VolumeLineChart.module.css';
import type { VolumeLines } from './volumeLines.ts';
import { volumeLines } from './volumeLines.ts';

interface VolumeLineChartProps<T> extends VolumeLines<T> {
  /** Name of the values for screen readers, such as "Volume". */
  readonly label: string;
  /** Height of the lines in pixels, without the buttons above them. */
  readonly height: number;
  /** Shown if all values are 0. */
  readonly emptyText: string;
}

/**
 * Lines that show how the volume of each workout in a program has grown. The member can select a
 * line to see its values.
 */
export function VolumeLineChart<T>(chart: VolumeLineChartProps<T>) {
  const { series, valueLabelText } = chart;
  // Undefined means that all lines are selected: each then has its own color and no values are
  // shown.
  const [selection, select] = useState<number>();
  // A single series has no buttons, so it counts as chosen and its values are visible from the
  // start. `selection` itself stays unchanged.
  const chosen = series.size === 1 ? 0 : selection;
  // The values of all series in one list, for the summary and for the empty text. `some(Boolean)`
  // is false both for an empty list and for one with only zeros, so either case shows the empty
  // text.
  const values = [...series.values()].flat().map((item) => chart.yValue(item));
  // The sort moves the chosen line to the end, so that it is painted over the others: with three
  // lines and 1 chosen, the order is 0, 2, 1. React stores keys as strings, hence the comparison
  // with a template string. The keys are set before sorting, so a line keeps its element when the
  // order changes. If nothing is chosen, no key matches and the stable sort keeps the order. The
  // first entry of `labeled` is styled as the peak and sits 9 pixels above its point, the others
  // 6.
  return (
    <div className={css.chart}>
      {series.size > 1 && (
        <SeriesSelector count={series.size} selection={selection} onSelect={select} />
      )}
      <Chart
        label={summaryOf(chart.label, values, valueLabelText)}
        height={chart.height}
        layout={(size, measureText) => volumeLines(chart, size, measureText)}
      >
        {({ plot, guides, labels, lines }) => (
          <>
            {!values.some(Boolean) && <EmptyText plot={plot} text={chart.emptyText} />}
            <GuideLayer guides={guides} />
            <FootLabels
              labels={labels}
              top={bottomOf(plot) + 10}
              size={footLabelSize(plot.width)}
            />
            <Layer entrance="reveal">
              {lines
                .map(({ points }, index) => (
                  <g
                    key={index}
                    className={css.line}
                    style={
                      {
                        '--line':
                          chosen === undefined || chosen === index
                            ? seriesColor(index)
                            : 'var(--surfaceColor)',
                      } as CSSProperties
                    }
                  >
                    <polyline points={points.map(({ x, y }) => `${x},${y}`).join(' ')} />
                    {points.map(({ x, y }) => (
                      <circle key={x} cx={x} cy={y} r={3} />
                    ))}
                  </g>
                ))
                .toSorted(
                  (one, other) => +(one.key === `${chosen}`) - +(other.key === `${chosen}`),
                )}
            </Layer>
            {chosen !== undefined &&
              lines[chosen]?.labeled.map(({ x, y, value }, index) => (
                <Beside
                  key={`${chosen} ${x}`}
                  x={x}
                  y={y - (index === 0 ? 9 : 6)}
                  within={[plot.left + 5, rightOf(plot)]}
                  className={index === 0 ? css.peak : css.value}
                >
                  <span style={index === 0 ? { color: seriesColor(chosen) } : undefined}>
                    {valueLabelText(value)}
                  </span>
                </Beside>
              ))}
          </>
        )}
      </Chart>
    </div>
  );
}
