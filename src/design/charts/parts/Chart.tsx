import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import { followSightOf } from '#design/measure/followSightOf.ts';
import type { MeasureText } from '#design/measure/measure.ts';
import { useMeasureText } from '#design/measure/useMeasureText.ts';
import { useSize } from '#design/measure/useSize.ts';
import type { Size } from '#models/size.ts';
import css from './Chart.module.css';

interface ChartProps<Model> {
  /** What the chart shows, and in a few words what can be seen in it. */
  readonly label: string;
  /** In pixels, or as a share of what is around it: '39cqh'. */
  readonly height: number | string;
  /** Finds the places of all that is drawn, for whatever size and values. */
  readonly layout: (size: Size, measureText: MeasureText) => Model;
  /** The layers, from the lowest to the highest. */
  readonly children: (model: Model) => ReactNode;
}

/**
 * As wide as its parent. A chart is a layout, which is a pure function, and layers that draw what it has
 * found. It grows once the member sees it; below an element with `--grow: 0ms` it stands there at once.
 */
export function Chart<Model>({ label, height, layout, children }: ChartProps<Model>) {
  const box = useRef<HTMLElement>(null);
  const size = useSize(box);
  const measureText = useMeasureText();
  useEffect(() => {
    const figure = box.current!;
    return followSightOf(figure, (isInSight) => {
      if (isInSight) figure.toggleAttribute('data-seen', true);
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
