import type { Size } from '#models/size.ts';

/** A point, from the middle of the view. */
export interface Point {
  readonly x: number;
  readonly y: number;
}

/** How a picture lies in its view: `x` and `y` tell where its middle is. */
export interface Zoom extends Point {
  readonly scale: number;
}

export const unzoomed: Zoom = { scale: 1, x: 0, y: 0 };

const LARGEST = 5;
const DOUBLE = 2;

const middleOf = ([one, other = one]: readonly Point[]): Point => ({
  x: (one!.x + other!.x) / 2,
  y: (one!.y + other!.y) / 2,
});

const spread = ([one, other]: readonly Point[]): number =>
  one && other ? Math.hypot(one.x - other.x, one.y - other.y) : 0;

/** Makes it larger or smaller, while the point `from` of the picture comes to `to`. */
function scaleAround(zoom: Zoom, factor: number, from: Point, to: Point): Zoom {
  const scale = Math.min(Math.max(zoom.scale * factor, 1), LARGEST);
  const actual = scale / zoom.scale;
  return {
    scale,
    x: to.x - (from.x - zoom.x) * actual,
    y: to.y - (from.y - zoom.y) * actual,
  };
}

/** One or two fingers move: what is under them stays under them. */
export const moveFingers = (zoom: Zoom, from: readonly Point[], to: readonly Point[]): Zoom =>
  scaleAround(zoom, spread(from) ? spread(to) / spread(from) : 1, middleOf(from), middleOf(to));

/** A double tap brings the point closer, and the next one all of the picture back. */
export const toggleMediaZoom = (zoom: Zoom, at: Point): Zoom =>
  zoom.scale === 1 ? scaleAround(zoom, DOUBLE, at, at) : unzoomed;

/** Lets no edge of the picture come further into the view than it was before the zoom. */
export function keepInView(zoom: Zoom, picture: Size): Zoom {
  const room = (side: keyof Size) => (picture[side] * (zoom.scale - 1)) / 2;
  const within = (value: number, limit: number) => Math.max(-limit, Math.min(value, limit));
  return { ...zoom, x: within(zoom.x, room('width')), y: within(zoom.y, room('height')) };
}
