import type { KeypointMarkerSide } from '#models/devices/pose.ts';
import type { Point } from '#models/size.ts';
import type { Joint, KeypointFrame } from './frames.ts';

/** What a cue is about. */
export type FormCueKind = 'knees' | 'shoulders' | 'spine';

export interface KeypointSample extends Point {
  /** In milliseconds of the film. */
  readonly atMs: number;
}

/** Where to draw joints over a film, while one repetition lasts. */
export interface KeypointOverlay {
  readonly kind: FormCueKind;
  readonly tracks: Readonly<Partial<Record<Joint, readonly KeypointSample[]>>>;
  /** The moment at which the mistake is seen best, in milliseconds of the film. */
  readonly keyFrameMs: number;
}

/** A cue for which an overlay is wanted, with the part of the film that shows it. */
export interface OverlayWish {
  readonly kind: FormCueKind;
  readonly cueMs: number | undefined;
  readonly side: KeypointMarkerSide | undefined;
  readonly isTwoSided: boolean;
  readonly startMs: number;
  readonly endMs: number;
}

/** With fewer frames a line would only jump about. */
const FEWEST_FRAMES = 15;

const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** The frames of one repetition, or none if they are too few. */
export function selectFramesInWindow(
  frames: readonly KeypointFrame[],
  { startMs, endMs }: Pick<OverlayWish, 'startMs' | 'endMs'>,
  filmStart: number,
): readonly KeypointFrame[] {
  const inside = frames.filter(({ timestamp }) => {
    const offset = timestamp - filmStart;
    return startMs <= offset && offset <= endMs;
  });
  return inside.length < FEWEST_FRAMES ? [] : inside;
}

/** Which knee is to be seen: the one nearer to the phone, else the one higher in the picture. */
function prefersLeftKnee(frames: readonly KeypointFrame[]): boolean {
  const depths = (key: 'worldLeftKneeZ' | 'worldRightKneeZ') =>
    frames.flatMap((frame) => frame[key] ?? []);
  const [left, right] = [depths('worldLeftKneeZ'), depths('worldRightKneeZ')];
  if (left.length > 0 && right.length > 0) return mean(left) > mean(right);
  return mean(frames.map((one) => one.leftKnee.y)) < mean(frames.map((one) => one.rightKnee.y));
}

/** How far a frame shows the mistake: the first one with the most is the one to look at. */
const faults = {
  shoulders: ({ leftShoulder, rightShoulder }: KeypointFrame) =>
    1 - (leftShoulder.y + rightShoulder.y) / 2,
  spine: ({ leftHip, rightHip, leftShoulder, rightShoulder }: KeypointFrame) =>
    Math.abs((leftHip.x + rightHip.x - leftShoulder.x - rightShoulder.x) / 2),
};

function keyFrameOf(
  kind: FormCueKind,
  frames: readonly KeypointFrame[],
  wish: OverlayWish,
): number {
  const { cueMs, startMs, endMs } = wish;
  if (cueMs !== undefined) return cueMs;
  if (kind === 'knees') return startMs + 50;
  let [keyFrame, most] = [Math.round((startMs + endMs) / 2), 0];
  for (const frame of frames) {
    const fault = faults[kind](frame);
    if (fault > most)
      [keyFrame, most] = [startMs + Math.round(frame.timestamp - frames[0]!.timestamp), fault];
  }
  return Math.max(keyFrame, startMs + 100);
}

/** Which joints are drawn; none if the member bends so low that the lines would mean nothing. */
function jointsOf(
  { kind, side, cueMs, isTwoSided }: OverlayWish,
  frames: readonly KeypointFrame[],
): readonly Joint[] {
  switch (kind) {
    case 'shoulders':
      return ['leftShoulder', 'rightShoulder'];
    case 'spine': {
      const highestHip = Math.min(...frames.map((one) => one.leftHip.y));
      const lowestShoulder = Math.max(...frames.map((one) => one.leftShoulder.y));
      const isUpright = highestHip >= lowestShoulder;
      return isUpright ? ['leftHip', 'rightHip', 'leftShoulder', 'rightShoulder'] : [];
    }
    case 'knees': {
      const isOneLeg = side === undefined && cueMs === undefined && isTwoSided;
      const shown = isOneLeg ? (prefersLeftKnee(frames) ? 'left' : 'right') : side;
      if (shown === 'left') return ['leftKnee'];
      return shown === 'right' ? ['rightKnee'] : ['leftKnee', 'rightKnee'];
    }
  }
}

/** What to draw for a cue, from the frames of its repetition. */
export function buildKeypointOverlay(
  wish: OverlayWish,
  frames: readonly KeypointFrame[],
  filmStart: number,
): KeypointOverlay | undefined {
  const drawn = frames.length === 0 ? [] : jointsOf(wish, frames);
  if (drawn.length === 0) return undefined;
  const trackOf = (joint: Joint) =>
    frames.map((frame) => ({ atMs: frame.timestamp - filmStart, ...frame[joint] }));
  return {
    kind: wish.kind,
    tracks: Object.fromEntries(drawn.map((joint) => [joint, trackOf(joint)])),
    keyFrameMs: keyFrameOf(wish.kind, frames, wish),
  };
}
