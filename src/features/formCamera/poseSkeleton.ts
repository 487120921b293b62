/*
 * Turns a pose into lines for drawing over a mirrored preview. Each bone is drawn if both its ends
 * are present; the trunk, a line from the middle of the shoulders to the middle of the hips, has
 * stricter conditions.
 */
import type { Pose, PoseLandmark, PoseLandmarkType } from '#models/devices/pose.ts';
import { landmarkIn } from '#models/devices/pose.ts';
import type { Point } from '#models/size.ts';

/** A line in the mirrored image, as fractions of its width and height. */
export type PoseSegment = readonly [start: Point, end: Point];

const MIN_LIKELIHOOD = 0.9;

const bones: readonly (readonly [PoseLandmarkType, PoseLandmarkType])[] = [
  ['leftWrist', 'leftElbow'],
  ['leftElbow', 'leftShoulder'],
  ['leftShoulder', 'rightShoulder'],
  ['leftHip', 'rightHip'],
  ['rightWrist', 'rightElbow'],
  ['rightElbow', 'rightShoulder'],
  ['leftHip', 'leftKnee'],
  ['leftKnee', 'leftAnkle'],
  ['rightHip', 'rightKnee'],
  ['rightKnee', 'rightAnkle'],
];

/**
 * Flips x only: 0.3 becomes 0.7.
 */
const mirrored = ({ x, y }: PoseLandmark): Point => ({ x: 1 - x, y });

/**
 * Mirrors as well, so it takes unmirrored landmarks: x of 0.7 and 0.5 gives 0.4.
 */
const middle = (one: PoseLandmark, other: PoseLandmark): Point => ({
  x: (1 - one.x + 1 - other.x) / 2,
  y: (one.y + other.y) / 2,
});

/** Returns the lines between the joints that the camera has detected. */
export function skeletonOf(pose: Pose): readonly PoseSegment[] {
  const limbs = bones.flatMap(([from, to]): readonly PoseSegment[] => {
    const start = landmarkIn(pose, from);
    const end = landmarkIn(pose, to);
    return start && end ? [[mirrored(start), mirrored(end)]] : [];
  });
  const trunk = (['leftShoulder', 'rightShoulder', 'leftHip', 'rightHip'] as const)
    .map((type) => landmarkIn(pose, type))
    .filter((landmark) => landmark !== undefined);
  // The filter closes gaps, so these names are right only if all four landmarks exist. Otherwise
  // `rightHip` is undefined, and the check below returns before any name is used.
  const [leftShoulder, rightShoulder, leftHip, rightHip] = trunk;
  // Written as a negation so that NaN counts as sure.
  const isSure = trunk.every(({ inFrameLikelihood }) => !(inFrameLikelihood < MIN_LIKELIHOOD));
  if (!leftShoulder || !rightShoulder || !leftHip || !rightHip || !isSure) return limbs;
  return [...limbs, [middle(leftShoulder, rightShoulder), middle(leftHip, rightHip)]];
}
