import { Layer } from './Layer.tsx';
import css from './LineLayer.module.css';
import type { Plot } from './plot.ts';
import type { SeriesPoint } from './smoothLine.ts';
import { areaPath, linePath } from './smoothLine.ts';

interface LineLayerProps {
  readonly points: readonly SeriesPoint<unknown>[];
  readonly plot: Plot;
  readonly width?: number;
}

/** A smooth line above a tinted ground. */
export const LineLayer = ({ points, plot, width = 2 }: LineLayerProps) => (
  <Layer entrance="reveal">
    <path d={areaPath(points, plot)} className={css.area} />
    <path d={linePath(points)} className={css.line} strokeWidth={width} />
  </Layer>
);
