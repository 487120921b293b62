import { memo } from 'react';
import type { MeasureText } from '#design/measure/measure.ts';
import css from './FootLabels.module.css';
import { Layer } from './Layer.tsx';

export interface FootLabel {
  readonly x: number;
  readonly text: string;
  /** A smaller line above the text. */
  readonly above?: string | undefined;
  readonly align?: 'start' | 'end' | undefined;
}

interface FootLabelsProps {
  readonly labels: readonly FootLabel[];
  readonly top: number;
  /** Font size in pixels. See `footLabelSize`. */
  readonly size: number;
}

/** Returns the font size of the labels, which grows with the plot. */
export const footLabelSize = (plotWidth: number): number =>
  (8 * plotWidth) / (plotWidth > 500 ? 560 : 320);

/** Returns the width of a label in pixels. All labels are shown in capitals. */
export const footLabelWidth = (text: string, plotWidth: number, measureText: MeasureText): number =>
  (measureText(text.toUpperCase(), 'textStyleExpanded8Medium').width * footLabelSize(plotWidth)) /
  8;

interface LabelProps extends FootLabel {
  readonly top: number;
  readonly size: number;
}

/** Memoized, because the chart adds more of them while the member scrolls. */
const Label = memo(function Label({ x, text, above, align, top, size }: LabelProps) {
  const place = { x, textAnchor: align ?? ('middle' as const) };
  return (
    <>
      <text {...place} y={top + 0.75 * size}>
        {above ?? text}
      </text>
      {above !== undefined && (
        <text {...place} y={top + 1.5 * size + 6} className={css.main}>
          {text}
        </text>
      )}
    </>
  );
});

/** A row of labels below the plot. */
export const FootLabels = ({ labels, top, size }: FootLabelsProps) => (
  <Layer>
    <g className={css.labels} style={{ fontSize: size }}>
      {labels.map((label) => (
        <Label key={label.x} {...label} top={top} size={size} />
      ))}
    </g>
  </Layer>
);
