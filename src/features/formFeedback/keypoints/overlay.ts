import type { KeypointMarkerSide } from '#models/devices/pose.ts';
import type { Point } from '#models/size.ts';
import type { Joint, KeypointFrame } from './frames.ts';

/** The part of the body that a cue is about. */
export type FormCueKind = 'knees' | 'shoulders' | 'spine';

export interface KeypointSample extends Point {
  /** Time in milliseconds from the start of the video. */
  readonly atMs: number;
}

/** Positions of joints during one rep, to draw over the video. */
export interface KeypointOverlay {
  readonly kind: FormCueKind;
  readonly tracks: Readonly<Partial<Record<Joint, readonly KeypointSample[]>>>;
  /** The time at which the mistake is most visible, in milliseconds from the start of the video. */
  readonly keyFrameMs: number;
}

/** A cue that needs an overlay, with the part of the video that shows it. */
export interface OverlayRequest {
  readonly kind: FormCueKind;
  readonly cueMs: number | undefined;
  readonly side: KeypointMarkerSide | undefined;
  readonly isTwoSided: boolean;
  readonly startMs: number;
  readonly endMs: number;
}

/** Minimum number of frames. With fewer, the lines would jump. */
const FEWEST_FRAMES = 15;

const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;

/** Returns the frames of one rep, or none if there are too few. */
export function selectFramesInWindow(
  frames: readonly KeypointFrame[],
  { startMs, endMs }: Pick<OverlayRequest, 'startMs' | 'endMs'>,
  videoStart: number,
): readonly KeypointFrame[] {
  const inside = frames.filter(({ timestamp }) => {
    const offset = timestamp - videoStart;
    return startMs <= offset && offset <= endMs;
  });
  return inside.length < FEWEST_FRAMES ? [] : inside;
}

/**
 * True if the left knee is nearer to the phone than the right one. If the depth is unknown, true if
 * it is higher in the image.
 */
function prefersLeftKnee(frames: readonly KeypointFrame[]): boolean {
  const depths = (key: 'worldLeftKneeZ' | 'worldRightKneeZ') =>
    frames.flatMap((frame) => frame[key] ?? []);
  const [left, right] = [depths('worldLeftKneeZ'), depths('worldRightKneeZ')];
  if (left.length > 0 && right.length > 0) return mean(left) > mean(right);
  return mean(frames.map((one) => one.leftKnee.y)) < mean(frames.map((one) => one.rightKnee.y));
}

/**
 * Rates how clearly a frame shows the mistake. The first frame with the highest value is selected.
 */
const faults = {
  shoulders: ({ leftShoulder, rightShoulder }: KeypointFrame) =>
    1 - (leftShoulder.y + rightShoulder.y) / 2,
  spine: ({ leftHip, rightHip, leftShoulder, rightShoulder }: KeypointFrame) =>
    Math.abs((leftHip.x + rightHip.x - leftShoulder.x - rightShoulder.x) / 2),
};

function keyFrameOf(
  kind: FormCueKind,
  frames: readonly KeypointFrame[],
  request: OverlayRequest,
): number {
  const { cueMs, startMs, endMs } = request;
  if (cueMs !== undefined) return cueMs;
  if (kind === 'knees') return startMs + 50;
  let [keyFrame, max] = [Math.round((startMs + endMs) / 2), 0];
  for (const frame of frames) {
    const fault = faults[kind](frame);
    if (fault > max)
      [keyFrame, max] = [startMs + Math.round(frame.timestamp - frames[0]!.timestamp), fault];
  }
  return Math.max(keyFrame, startMs + 100);
}

/**
 * Returns the joints to draw. Empty if the member bends so far down that the lines would be
 * meaningless.
 */
function jointsOf(
  { kind, side, cueMs, isTwoSided }: OverlayRequest,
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

/** Returns the overlay for a cue, from the frames of its rep. */
export function buildKeypointOverlay(
  request: OverlayRequest,
  frames: readonly KeypointFrame[],
  videoStart: number,
): KeypointOverlay | undefined {
  const drawn = frames.length === 0 ? [] : jointsOf(request, frames);
  if (drawn.length === 0) return undefined;
  const trackOf = (joint: Joint) =>
    frames.map((frame) => ({ atMs: frame.timestamp - videoStart, ...frame[joint] }));
  return {
    kind: request.kind,
    tracks: Object.fromEntries(drawn.map((joint) => [joint, trackOf(joint)])),
    keyFrameMs: keyFrameOf(request.kind, frames, request),
  };
}
