/*
 * Draws the columns that the strip passes in as one SVG layer, each with a tooltip, a bar and an
 * optional dot and icon. While scrolling, the strip creates new column objects again and again, so
 * the layer spreads them into single props. The memoized columns compare these one by one, and
 * those that were already drawn with the same values are skipped.
 */
import type { IconNode } from 'lucide';
import { memo } from 'react';
import { Icon } from '#design/images/Icon.tsx';
import css from './ColumnLayer.module.css';
import { Layer } from './Layer.tsx';

interface Column {
  /**
   * Position among all columns of the chart, not among the drawn ones. It is the React key, so it
   * must stay the same while scrolling.
   */
  readonly index: number;
  readonly x: number;
  /**
   * Measured downwards from the top of the chart, so a column has a height only if this is less
   * than `bottom`.
   */
  readonly top: number;
  readonly title: string;
  readonly icon?: IconNode | undefined;
}

/**
 * Values shared by all columns. A change to one of them renders every drawn column again.
 */
interface LookProps {
  readonly barWidth: number;
  readonly bottom: number;
  /** True if columns without height are shown as dots. */
  readonly hasDots?: boolean | undefined;
}

interface ColumnProps extends Column, LookProps {
  /**
   * A flag instead of the selected index, so that a new selection only changes the props of the
   * two columns involved.
   */
  readonly isSelected: boolean;
}

interface ColumnLayerProps extends LookProps {
  readonly columns: readonly Column[];
  readonly selectedIndex: number | undefined;
}

/**
 * Size of the slanted corners at the top of a bar, in pixels.
 */
const CORNER = 1;

/**
 * Goes up the left side, across the top and down the right side. With x 10, top 20, width 8 and
 * bottom 100 the path is `M10 100V21l1-1h6l1 1V100Z`. A column without height gets an empty path.
 */
const barPath = ({ x, top, barWidth, bottom }: ColumnProps): string =>
  top < bottom
    ? `M${x} ${bottom}V${top + CORNER}l${CORNER}-${CORNER}h${barWidth - 2 * CORNER}l${CORNER} ${CORNER}V${bottom}Z`
    : '';

/** Memoized, because the chart adds more of them while the member scrolls. */
const Column = memo(function Column(column: ColumnProps) {
  const { index, x, top, title, icon, barWidth, bottom, hasDots, isSelected } = column;
  return (
    <g data-testid={`e2e:column-chart-bar-${index}`}>
      <title>{title}</title>
      <path className={isSelected ? css.selected : css.bar} d={barPath(column)} />
      {hasDots && top >= bottom && (
        <circle cx={x + barWidth / 2} cy={bottom} r={3} className={css.dot} />
      )}
      {icon && (
        <g transform={`translate(${x} ${top - barWidth - 6})`}>
          <Icon of={icon} size={barWidth} />
        </g>
      )}
    </g>
  );
});

/**
 * Vertical bars on a common baseline, with an optional icon above each. The selected bar is green.
 */
export const ColumnLayer = ({ columns, selectedIndex, ...look }: ColumnLayerProps) => (
  <Layer entrance="grow" bottom={look.bottom}>
    {columns.map(({ index, x, top, title, icon }) => (
      <Column
        key={index}
        {...{ index, x, top, title, icon, ...look }}
        isSelected={index === selectedIndex}
      />
    ))}
  </Layer>
);
