import type { Size } from '#models/size.ts';

/** A point, relative to the center of the view. */
export interface Point {
  readonly x: number;
  readonly y: number;
}

/** The scale and position of an image. `x` and `y` are the position of its center. */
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

/** Scales an image, and moves its point `from` to the point `to`. */
function scaleAround(zoom: Zoom, factor: number, from: Point, to: Point): Zoom {
  const scale = Math.min(Math.max(zoom.scale * factor, 1), LARGEST);
  const actual = scale / zoom.scale;
  return {
    scale,
    x: to.x - (from.x - zoom.x) * actual,
    y: to.y - (from.y - zoom.y) * actual,
  };
}

/** Moves and scales an image, so that the touched points stay under one or two fingers. */
export const moveFingers = (zoom: Zoom, from: readonly Point[], to: readonly Point[]): Zoom =>
  scaleAround(zoom, spread(from) ? spread(to) / spread(from) : 1, middleOf(from), middleOf(to));

/** Zooms in on a point, or back out if the image is already zoomed. */
export const toggleMediaZoom = (zoom: Zoom, at: Point): Zoom =>
  zoom.scale === 1 ? scaleAround(zoom, DOUBLE, at, at) : unzoomed;

/** Limits the position, so that a zoomed image always covers its original area. */
export function keepInView(zoom: Zoom, picture: Size): Zoom {
  const room = (side: keyof Size) => (picture[side] * (zoom.scale - 1)) / 2;
  const within = (value: number, limit: number) => Math.max(-limit, Math.min(value, limit));
  return { ...zoom, x: within(zoom.x, room('width')), y: within(zoom.y, room('height')) };
}
