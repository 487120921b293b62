import { Fragment } from 'react';
import css from './FootLabels.module.css';
import { Layer } from './Layer.tsx';

export interface FootLabel {
  readonly x: number;
  readonly text: string;
  /** A smaller line above it. */
  readonly above?: string | undefined;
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
      {labels.map(({ x, text, above, align }) => (
        <Fragment key={x}>
          <text x={x} y={top + 0.75 * size} textAnchor={align ?? 'middle'}>
            {above ?? text}
          </text>
          {above !== undefined && (
            <text
              x={x}
              y={top + 1.5 * size + 6}
              textAnchor={align ?? 'middle'}
              className={css.main}
            >
              {text}
            </text>
          )}
        </Fragment>
      ))}
    </g>
  </Layer>
);
