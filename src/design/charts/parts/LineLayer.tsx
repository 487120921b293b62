import { Layer } from './Layer.tsx';
import type { Plot } from './plot.ts';
import type { SeriesPoint } from './smoothLine.ts';
import { areaPath, linePath } from './smoothLine.ts';

interface LineLayerProps {
  readonly points: readonly SeriesPoint<unknown>[];
  readonly plot: Plot;
  readonly width?: number;
  readonly color?: string | undefined;
  /** Opacity of the area below the line. */
  readonly tint?: number;
}

/** A smooth line with a tinted area below it. */
export const LineLayer = ({
  points,
  plot,
  width = 2,
  color = 'var(--accentGreen)',
  tint = 0.15,
}: LineLayerProps) => (
  <Layer entrance="reveal">
    <path d={areaPath(points, plot)} fill={color} fillOpacity={tint} />
    <path d={linePath(points)} fill="none" stroke={color} strokeWidth={width} />
  </Layer>
);
