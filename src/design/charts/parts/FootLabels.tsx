import css from './FootLabels.module.css';
import { Layer } from './Layer.tsx';

export interface FootLabel {
  readonly x: number;
  readonly text: string;
  readonly align?: 'start' | 'end' | undefined;
}

interface FootLabelsProps {
  readonly labels: readonly FootLabel[];
  readonly top: number;
  /** In pixels: `footLabelSize`. */
  readonly size: number;
}

/** The texts grow with the plot. */
export const footLabelSize = (plotWidth: number): number =>
  (8 * plotWidth) / (plotWidth > 500 ? 560 : 320);

/** A row of texts below the plot. */
export const FootLabels = ({ labels, top, size }: FootLabelsProps) => (
  <Layer>
    <g aria-hidden className={css.labels} style={{ fontSize: size }}>
      {labels.map(({ x, text, align }) => (
        <text key={x} x={x} y={top + 0.75 * size} textAnchor={align ?? 'middle'}>
          {text}
        </text>
      ))}
    </g>
  </Layer>
);
