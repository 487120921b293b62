import type { IconNode } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import css from './ColumnLayer.module.css';
import { Layer } from './Layer.tsx';

interface Column {
  readonly index: number;
  readonly x: number;
  readonly top: number;
  readonly title: string;
  readonly icon?: IconNode | undefined;
}

interface ColumnLayerProps {
  readonly columns: readonly Column[];
  readonly barWidth: number;
  readonly foot: number;
  /** Whether a column without height is a dot. */
  readonly hasDots?: boolean | undefined;
  readonly selectedIndex: number | undefined;
}

const CORNER = 1;

const barPath = ({ x, top }: Column, width: number, foot: number): string =>
  top < foot
    ? `M${x} ${foot}V${top + CORNER}l${CORNER}-${CORNER}h${width - 2 * CORNER}l${CORNER} ${CORNER}V${foot}Z`
    : '';

/** Upright bars on a common foot, the chosen one in green, with an icon above. */
export const ColumnLayer = ({
  columns,
  barWidth,
  foot,
  hasDots = false,
  selectedIndex,
}: ColumnLayerProps) => (
  <Layer entrance="grow" foot={foot}>
    {columns.map((column) => (
      <g key={column.index} data-testid={`e2e:column-chart-bar-${column.index}`}>
        <title>{column.title}</title>
        <path
          className={column.index === selectedIndex ? css.selected : css.bar}
          d={barPath(column, barWidth, foot)}
        />
        {hasDots && column.top >= foot && (
          <circle cx={column.x + barWidth / 2} cy={foot} r={3} className={css.dot} />
        )}
        {column.icon && (
          <g transform={`translate(${column.x} ${column.top - barWidth - 6})`}>
            <Icon of={column.icon} size={barWidth} />
          </g>
        )}
      </g>
    ))}
  </Layer>
);
