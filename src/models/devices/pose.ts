/*
 * Describes a detected body pose as a map of landmarks with their coordinates, and looks up single
 * landmarks in it. The map is keyed by the wire name of a landmark type, so a lookup first
 * converts the type with `PoseLandmarkType.write`.
 */
import { real, text } from '../kernel/codecs.ts';
import { map } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const PoseLandmarkType = wireEnum('PoseLandmarkType', {
  nose: 'NOSE',
  leftEyeInner: 'LEFT_EYE_INNER',
  leftEye: 'LEFT_EYE',
  leftEyeOuter: 'LEFT_EYE_OUTER',
  rightEyeInner: 'RIGHT_EYE_INNER',
  rightEye: 'RIGHT_EYE',
  rightEyeOuter: 'RIGHT_EYE_OUTER',
  leftEar: 'LEFT_EAR',
  rightEar: 'RIGHT_EAR',
  mouthLeft: 'MOUTH_LEFT',
  mouthRight: 'MOUTH_RIGHT',
  leftAnkle: 'LEFT_ANKLE',
  leftElbow: 'LEFT_ELBOW',
  leftIndex: 'LEFT_INDEX',
  leftThumb: 'LEFT_THUMB',
  leftPinky: 'LEFT_PINKY',
  leftFootIndex: 'LEFT_FOOT_INDEX',
  leftHeel: 'LEFT_HEEL',
  leftHip: 'LEFT_HIP',
  leftKnee: 'LEFT_KNEE',
  leftShoulder: 'LEFT_SHOULDER',
  leftWrist: 'LEFT_WRIST',
  rightAnkle: 'RIGHT_ANKLE',
  rightElbow: 'RIGHT_ELBOW',
  rightIndex: 'RIGHT_INDEX',
  rightThumb: 'RIGHT_THUMB',
  rightPinky: 'RIGHT_PINKY',
  rightFootIndex: 'RIGHT_FOOT_INDEX',
  rightHeel: 'RIGHT_HEEL',
  rightHip: 'RIGHT_HIP',
  rightKnee: 'RIGHT_KNEE',
  rightShoulder: 'RIGHT_SHOULDER',
  rightWrist: 'RIGHT_WRIST',
});
export type PoseLandmarkType = MemberOf<typeof PoseLandmarkType>;

export const KeypointMarkerSide = wireEnum('KeypointMarkerSide', {
  left: 'left',
  right: 'right',
  both: 'both',
});
export type KeypointMarkerSide = MemberOf<typeof KeypointMarkerSide>;

/**
 * `real` also reads the strings `NaN`, `INF` and `-INF`, so code that calculates with coordinates
 * can meet numbers that aren't finite.
 */
const poseLandmarkFields = {
  type: PoseLandmarkType,
  x: real,
  y: real,
  z: real,
  inFrameLikelihood: real,
  worldX: real,
  worldY: real,
  worldZ: real,
  worldVisibility: real,
};
export interface PoseLandmark extends Shape<typeof poseLandmarkFields> {}
export const PoseLandmark = record<PoseLandmark>('PoseLandmark', poseLandmarkFields);

/**
 * The key is `text` and not `PoseLandmarkType`, because `map` expects any other kind of key as
 * JSON: `LEFT_KNEE` would then have to arrive with quotes inside the key.
 */
const poseFields = {
  landmarks: map(text, PoseLandmark),
};
export interface Pose extends Shape<typeof poseFields> {}
export const Pose = record<Pose>('Pose', poseFields);

/**
 * Finds `leftKnee` under the key `LEFT_KNEE`. The landmark's own `type` isn't compared with the
 * key. The result is undefined if the pose has no such landmark, so callers must handle a partial
 * pose.
 */
export const landmarkIn = ({ landmarks }: Pose, type: PoseLandmarkType): PoseLandmark | undefined =>
  landmarks.get(PoseLandmarkType.write(type));
