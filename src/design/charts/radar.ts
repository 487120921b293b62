import type { MeasureText } from '#design/measure/measure.ts';
import type { Point, Size } from '#models/size.ts';
import { maxTextWidth } from './parts/maxTextWidth.ts';
import type { Plot } from './parts/plot.ts';
import { plotInside, rangeOf, scale } from './parts/plot.ts';
import type { ChartLabel } from './parts/valueAxis.ts';

export interface Radar<T> {
  /**
   * The items of the main shape, one for each spoke. `secondary` has the items to compare them
   * with.
   */
  readonly primary: readonly T[];
  readonly secondary: readonly T[];
  readonly labelText: (item: T) => string;
  readonly value: (item: T) => number;
  /** Returns the index of the spoke, from 0, which points up, clockwise to 4. */
  readonly spokeIndex: (item: T) => number;
}

interface Spoke {
  readonly end: Point;
  readonly dot: Point;
  readonly label: ChartLabel;
}

interface RadarModel {
  readonly plot: Plot;
  readonly center: Point;
  /** Length of the spokes in pixels. They fade out towards the end. */
  readonly reach: number;
  readonly spokes: readonly Spoke[];
  /** The corners of the two shapes. */
  readonly primary: readonly Point[];
  readonly secondary: readonly Point[];
}

const SPOKES = 5;
const LABEL_HEIGHT = 16;

export function radar<T>(chart: Radar<T>, size: Size, measureText: MeasureText): RadarModel {
  const { primary, secondary, value, spokeIndex } = chart;
  const labels = primary.map((item) => chart.labelText(item).toUpperCase());
  const inset = maxTextWidth(labels, 'textStyleExpanded12Medium', measureText);
  const side = Math.min(size.width, size.height);
  const plot = plotInside(size, {
    left: (size.width - side) / 2 + inset,
    right: (size.width - side) / 2 + inset,
    top: (size.height - side) / 2 + inset,
    bottom: (size.height - side) / 2 + inset,
  });
  const center = { x: size.width / 2, y: size.height / 2 };
  const radius = plot.width / 2;

  const at = (spoke: number, distance: number): Point => {
    const angle = (spoke / SPOKES) * 2 * Math.PI - Math.PI / 2;
    return { x: center.x + distance * Math.cos(angle), y: center.y + distance * Math.sin(angle) };
  };
  // The highest value is a little less than half as wide as the plot, so both shapes stay inside.
  const [, highest] = rangeOf([0, ...[...primary, ...secondary].map(value)]);
  const toDistance = scale([0, 2 * highest + 5], [0, plot.width]);
  const shape = (items: readonly T[]) =>
    items.map((item) => at(spokeIndex(item), Math.max(toDistance(value(item)), 0)));

  return {
    plot,
    center,
    reach: side / 2,
    primary: shape(primary),
    secondary: shape(secondary),
    spokes: primary.map((item, index) => {
      const spoke = spokeIndex(item);
      const anchor = at(spoke, radius + 5);
      const aside = Math.round(anchor.x - center.x);
      const isAbove = anchor.y < center.y;
      return {
        end: at(spoke, side / 2),
        dot: at(spoke, radius),
        label: {
          text: labels[index]!,
          x: anchor.x,
          y: anchor.y + (isAbove ? -LABEL_HEIGHT : LABEL_HEIGHT / 2),
          align: aside === 0 ? 'middle' : aside < 0 ? 'end' : 'start',
        },
      };
    }),
  };
}
