import type { CSSProperties } from 'react';
import { useLayoutEffect, useRef, useState } from 'react';
import { Beside } from './parts/Beside.tsx';
import { Chart } from './parts/Chart.tsx';
import { EmptyText } from './parts/EmptyText.tsx';
import { clamp } from './parts/plot.ts';
import { PointSlider } from './parts/PointSlider.tsx';
import { summaryOf } from './parts/summaryOf.ts';
import css from './ZoomableBarChart.module.css';
import type { ZoomableBars } from './zoomableBars.ts';
import { offsetAt, zoomableBars } from './zoomableBars.ts';

export type ExpansionMode = 'normal' | 'expanded';

interface ZoomableBarChartProps<T> extends ZoomableBars<T> {
  /** Name of the values for screen readers, such as "Volume". */
  readonly label: string;
  readonly height: number;
  /** Returns the text below a wide bar, such as "12". */
  readonly labelText: (item: T) => string;
  /** Returns a smaller text above the label, such as "MON". */
  readonly secondLineText?: ((item: T) => string) | undefined;
  /**
   * Returns the name of a bar for screen readers. It is also shown above the value of the highest
   * bar.
   */
  readonly titleText: (item: T) => string;
  /** Returns the text above a wide bar, or above the highest thin bar. */
  readonly valueLabelText: (value: number, mode: ExpansionMode) => string;
  /** Shown if all values are 0. */
  readonly emptyText?: string | undefined;
  /** Called when another wide bar reaches the left edge. */
  readonly onSnapToBar?: ((index: number) => void) | undefined;
  readonly onModeChanged?: ((mode: ExpansionMode) => void) | undefined;
}

/**
 * A chart that shows all bars at once. A tap zooms in on the nearest ones, which then have labels,
 * and the next tap zooms out.
 */
export const ZoomableBarChart = <T,>(chart: ZoomableBarChartProps<T>) => (
  <Chart
    label={summaryOf(chart.label, chart.items.map(chart.yValue), (value) =>
      chart.valueLabelText(value, 'expanded'),
    )}
    height={chart.height}
    layout={(size) => ({ size, ...zoomableBars(chart, size) })}
  >
    {(model) => <Bars chart={chart} model={model} />}
  </Chart>
);

interface BarsProps<T> {
  readonly chart: ZoomableBarChartProps<T>;
  readonly model: ReturnType<typeof zoomableBars> & {
    readonly size: { readonly width: number; readonly height: number };
  };
}

const pixels = (values: Readonly<Record<string, number>>): CSSProperties =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, `${value}px`]));

function Bars<T>({ chart, model }: BarsProps<T>) {
  const { items, labelText, secondLineText, titleText, yValue, valueLabelText } = chart;
  const { bars, pitch, peak, size } = model;
  const view = useRef<HTMLDivElement>(null);
  const snapped = useRef<number>(undefined);
  const [selectedIndex, setSelectedIndex] = useState<number>();
  /**
   * Scroll offset in pixels. The thin bars are also drawn at this offset, so that zooming doesn't
   * scroll.
   */
  const [{ mode, offset }, setZoom] = useState({ mode: 'normal' as ExpansionMode, offset: 0 });
  useLayoutEffect(() => {
    view.current!.scrollLeft = offset;
  }, [offset, mode]);

  const snapTo = (to: number) => {
    const next = clamp(Math.round(to / pitch), 0, items.length - 1);
    if (next === snapped.current) return;
    snapped.current = next;
    chart.onSnapToBar?.(next);
  };
  const zoom = (next: ExpansionMode, to: number) => {
    setZoom({ mode: next, offset: to });
    if (next !== mode) chart.onModeChanged?.(next);
    if (next === 'expanded') snapTo(to);
  };
  const zoomIn = (x: number) => zoom('expanded', offsetAt(x, model, size.width));
  const highest = peak === undefined ? undefined : { ...bars[peak]!, item: items[peak]! };

  return (
    <div
      className={`${css.chart} ${mode === 'expanded' ? css.expanded : ''}`}
      style={pixels({ '--offset': offset, '--thin': model.thinWidth, '--pitch': pitch })}
    >
      {!highest && chart.emptyText && (
        <EmptyText plot={{ left: 0, top: 0, ...size }} text={chart.emptyText} />
      )}
      <PointSlider
        label={chart.label}
        count={items.length}
        index={selectedIndex}
        text={(index) =>
          `${titleText(items[index]!)}: ${valueLabelText(yValue(items[index]!), 'expanded')}`
        }
        onChange={(next) => {
          setSelectedIndex(next);
          zoomIn(bars[next]!.thinX);
        }}
      />
      <div
        ref={view}
        role="presentation"
        className={css.view}
        style={{ scrollPaddingLeft: bars[0]?.wideX }}
        onScroll={({ currentTarget }) => {
          if (mode === 'expanded') snapTo(currentTarget.scrollLeft);
        }}
        onClick={({ clientX, currentTarget }) => {
          if (mode === 'expanded') zoom('normal', currentTarget.scrollLeft);
          else zoomIn(clientX - currentTarget.getBoundingClientRect().left);
        }}
      >
        <div className={css.content} style={{ width: model.contentWidth }}>
          {bars.map(({ thinX, thinHeight, wideX, wideHeight }, index) => {
            const item = items[index]!;
            return (
              <div
                key={index}
                aria-hidden
                className={css.slot}
                style={{
                  left: wideX,
                  ...pixels({ '--from': thinX - wideX, '--low': thinHeight, '--high': wideHeight }),
                }}
              >
                <div
                  data-testid={`e2e:column-chart-bar-${index}`}
                  className={`${wideHeight > 0 ? css.bar : css.stub} ${index === peak ? css.peak : ''}`}
                />
                {wideHeight > 0 && (
                  <p className={css.value}>{valueLabelText(yValue(item), 'expanded')}</p>
                )}
                <p className={css.label}>
                  {secondLineText && <span>{secondLineText(item)}</span>}
                  {labelText(item)}
                </p>
              </div>
            );
          })}
        </div>
      </div>
      {highest && (
        <Beside
          x={highest.thinX + model.thinWidth / 2}
          y={size.height - highest.thinHeight - 5}
          within={[0, size.width]}
          className={css.highest}
        >
          <p className={css.title}>{titleText(highest.item)}</p>
          <p className={css.figure}>{valueLabelText(yValue(highest.item), 'normal')}</p>
        </Beside>
      )}
    </div>
  );
}
