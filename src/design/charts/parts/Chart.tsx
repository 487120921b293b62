import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import type { MeasureText } from '#design/measure/measure.ts';
import { observeVisibility } from '#design/measure/observeVisibility.ts';
import { useMeasureText } from '#design/measure/useMeasureText.ts';
import { useSize } from '#design/measure/useSize.ts';
import type { Size } from '#models/size.ts';
import css from './Chart.module.css';

interface ChartProps<Model> {
  /** Describes the chart and its values for screen readers. */
  readonly label: string;
  /** Height in pixels, or relative to the container, such as '39cqh'. */
  readonly height: number | string;
  /** Calculates the positions of all elements. It must support any size and any values. */
  readonly layout: (size: Size, measureText: MeasureText) => Model;
  /** Renders the layers, from back to front. */
  readonly children: (model: Model) => ReactNode;
}

/**
 * The frame of a chart, which is as wide as its parent. A chart consists of a layout, which is a
 * pure function, and layers that render the result. It is animated when it becomes visible, unless
 * a parent sets `--grow: 0ms`.
 */
export function Chart<Model>({ label, height, layout, children }: ChartProps<Model>) {
  const box = useRef<HTMLElement>(null);
  const size = useSize(box);
  const measureText = useMeasureText();
  useEffect(() => {
    const figure = box.current!;
    return observeVisibility(figure, (isVisible) => {
      if (isVisible) figure.toggleAttribute('data-seen', true);
    });
  }, []);

  return (
    <figure ref={box} aria-label={label} className={css.chart} style={{ height }}>
      {size &&
        size.width > 0 &&
        children(layout(size, (text, style, largest = 1) => measureText(text, style, largest)))}
    </figure>
  );
}
