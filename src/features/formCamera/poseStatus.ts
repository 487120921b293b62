import type { poseHints } from '#l10n/formFeedback.ts';
import type { Pose, PoseLandmark } from '#models/devices/pose.ts';
import { landmarkIn } from '#models/devices/pose.ts';

/** The side of the body that the camera sees. */
export type CameraSide = 'front' | 'right';
/** `ok`, or the problem with the member's position. `poseHints` has a hint for each problem. */
export type PoseStatus = 'ok' | keyof typeof poseHints;

type Vector = readonly [x: number, y: number];

const DEGREES = 57.29577951308232;
const WIDEST_SHOULDERS_FROM_THE_SIDE = 1 / 27;

/** True if the value is between the limits. False for NaN. */
const isBetween = (low: number, value: number, high: number) => value > low && value < high;

// The limits were determined with single precision.
const vector = (x: number, y: number): Vector => [Math.fround(x), Math.fround(y)];

/** Returns the angle in radians. */
function angleBetween([ax, ay]: Vector, [bx, by]: Vector): number {
  if (ax === bx && ay === by) return 0;
  const cosine = (ax * bx + ay * by) / (Math.hypot(ax, ay) * Math.hypot(bx, by));
  return Math.acos(Math.min(1, Math.max(-1, cosine)));
}

/**
 * Returns the angle in degrees by which the line between two landmarks is turned away from the
 * image plane.
 */
function horizontalLineAngle(first: PoseLandmark, second: PoseLandmark): number {
  const line = vector(second.worldX - first.worldX, second.worldZ - first.worldZ);
  const angle = angleBetween(line, [0, 1]) * DEGREES;
  return first.x >= second.x ? Math.abs(angle - 90) : 180 - Math.abs(90 - angle);
}

/** Returns the angle at `vertex` in the image, in degrees. */
const jointAngle = (end: PoseLandmark, vertex: PoseLandmark, other: PoseLandmark): number =>
  DEGREES *
  angleBetween(
    vector(end.x - vertex.x, end.y - vertex.y),
    vector(other.x - vertex.x, other.y - vertex.y),
  );

function geometryOf(pose: Pose) {
  const limbsOf = (side: 'left' | 'right') => {
    const shoulder = landmarkIn(pose, `${side}Shoulder`);
    const wrist = landmarkIn(pose, `${side}Wrist`);
    const hip = landmarkIn(pose, `${side}Hip`);
    const ankle = landmarkIn(pose, `${side}Ankle`);
    return shoulder && wrist && hip && ankle && { shoulder, wrist, hip, ankle };
  };
  const nose = landmarkIn(pose, 'nose');
  const left = limbsOf('left');
  const right = limbsOf('right');
  return nose && left && right && { nose, left, right };
}
type Geometry = NonNullable<ReturnType<typeof geometryOf>>;

function frontStatus({ left, right }: Geometry): PoseStatus {
  const hipAngle = horizontalLineAngle(left.hip, right.hip);
  const shoulderAngle = horizontalLineAngle(left.shoulder, right.shoulder);
  if (!isBetween(-10, hipAngle, 10) || !isBetween(-20, shoulderAngle, 20))
    return 'invalidCameraAngleFront';
  const shoulderWidth = Math.abs(left.shoulder.x - right.shoulder.x);
  const feetWidth = Math.abs(left.ankle.x - right.ankle.x);
  if (!isBetween(0.7, shoulderWidth === 0 ? 0 : feetWidth / shoulderWidth, 1))
    return 'invalidFeetPositionFront';
  const arms = [
    jointAngle(left.wrist, left.shoulder, right.shoulder),
    jointAngle(right.wrist, right.shoulder, left.shoulder),
  ];
  return arms.every((angle) => isBetween(100, angle, 130)) ? 'ok' : 'invalidArmsPositionFront';
}

function rightStatus({ left, right }: Geometry): PoseStatus {
  const isTurned = isBetween(65, horizontalLineAngle(left.hip, right.hip), 115);
  if (right.hip.z > left.hip.z || !isTurned) return 'invalidCameraAngleRight';
  const shoulderWidth = Math.abs(left.shoulder.x - right.shoulder.x);
  return shoulderWidth > WIDEST_SHOULDERS_FROM_THE_SIDE ? 'invalidShouldersPositionRight' : 'ok';
}

export function computePoseStatus(side: CameraSide, pose: Pose): PoseStatus {
  const geometry = geometryOf(pose);
  if (!geometry) return 'notInFrame';
  const { nose, left, right } = geometry;
  const ankles = side === 'front' ? [left.ankle.y, right.ankle.y] : [right.ankle.y];
  const lowest = Math.max(...ankles);
  if (!(nose.y >= 0.1) || lowest > 0.9) return 'tooClose';
  if (lowest - nose.y < 0.22) return 'tooFar';
  return side === 'front' ? frontStatus(geometry) : rightStatus(geometry);
}
