import type { Point, Size } from '#models/size.ts';
import type { KeypointOverlay, KeypointSample } from './overlay.ts';

type Track = readonly KeypointSample[] | undefined;

/** Returns the position of a joint, interpolated between two frames. */
function pointAt(track: Track, atMs: number): Point | undefined {
  if (!track?.length) return undefined;
  const next = track.findIndex((sample) => sample.atMs >= atMs);
  const [from, to] = [track[next - 1], track[next]];
  if (!to) return track.at(-1);
  if (!from) return to;
  const share = (atMs - from.atMs) / (to.atMs - from.atMs);
  return { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
}

const middle = (one: Point, other: Point): Point => ({
  x: (one.x + other.x) / 2,
  y: (one.y + other.y) / 2,
});

const meanHeight = (track: readonly KeypointSample[]): number =>
  track.reduce((sum, { y }) => sum + y, 0) / track.length;

/**
 * Returns the positions of the knees. Both are at the height of the upper one, so that they can be
 * compared.
 */
function kneesAt({ leftKnee, rightKnee }: KeypointOverlay['tracks'], atMs: number) {
  const [left, right] = [pointAt(leftKnee, atMs), pointAt(rightKnee, atMs)];
  if (!left || !right) return [left, right] as const;
  const { y } = meanHeight(leftKnee!) < meanHeight(rightKnee!) ? left : right;
  return [
    { ...left, y },
    { ...right, y },
  ] as const;
}

/** Returns the left and the right joint that a cue is about, in pixels. */
export function ringsAt(
  { kind, tracks }: KeypointOverlay,
  atMs: number,
  { width, height }: Size,
): readonly [Point | undefined, Point | undefined] {
  const [left, right] =
    kind === 'knees'
      ? kneesAt(tracks, atMs)
      : [pointAt(tracks.leftShoulder, atMs), pointAt(tracks.rightShoulder, atMs)];
  const inPixels = (point: Point | undefined) =>
    point && { x: point.x * width, y: point.y * height };
  return [inPixels(left), inPixels(right)];
}

/**
 * Returns the positions of the hips and the shoulders, and the correct position of the shoulders as
 * `upright`.
 */
export function spineAt({ tracks }: KeypointOverlay, atMs: number, { width, height }: Size) {
  const joints = [tracks.leftHip, tracks.rightHip, tracks.leftShoulder, tracks.rightShoulder];
  const [leftHip, rightHip, leftShoulder, rightShoulder] = joints.map((one) => pointAt(one, atMs));
  if (!leftHip || !rightHip || !leftShoulder || !rightShoulder) return undefined;
  const hips = middle(leftHip, rightHip);
  const shoulders = middle(leftShoulder, rightShoulder);
  return {
    hips: { x: hips.x * width, y: hips.y * height },
    upright: { x: hips.x * width, y: shoulders.y * height },
    shoulders: { x: shoulders.x * width, y: shoulders.y * height },
  };
}
