/*
 * Checks the two evaluations of a pose: the status of the member's position and the lines of the
 * skeleton. The stances come from the mock phone and pass through `Pose.read`. Single landmarks
 * are then changed to reach the exact limits.
 */
import { expect, test } from 'vitest';
import type { PoseLandmark } from '#models/devices/pose.ts';
import { Pose } from '#models/devices/pose.ts';
import type { StanceName } from '../../../mock-server/phone/poses.ts';
import { poseOf } from '../../../mock-server/phone/poses.ts';
import { skeletonOf } from './poseSkeleton.ts';
import type { CameraSide, PoseStatus } from './poseStatus.ts';
import { computePoseStatus } from './poseStatus.ts';

const seen = (name: StanceName) => Pose.read(poseOf(name));

/**
 * Returns the stance with some fields of some landmarks replaced. The keys must be landmarks that
 * the stance contains, since the other fields are taken from there.
 */
function seenWith(name: StanceName, changes: Readonly<Record<string, Partial<PoseLandmark>>>) {
  const { landmarks } = seen(name);
  const changed = Object.entries(changes).map(
    ([type, landmark]) => [type, { ...landmarks.get(type)!, ...landmark }] as const,
  );
  // Later entries win in a `Map`, so the changed landmarks must come last.
  return { landmarks: new Map([...landmarks, ...changed]) };
}

test.each<[StanceName, CameraSide, PoseStatus]>([
  ['front', 'front', 'ok'],
  ['side', 'right', 'ok'],
  ['nobody', 'front', 'notInFrame'],
  ['dark', 'right', 'notInFrame'],
  ['tooClose', 'front', 'tooClose'],
  ['tooFar', 'front', 'tooFar'],
  ['turned', 'front', 'invalidCameraAngleFront'],
  ['side', 'front', 'invalidCameraAngleFront'],
  ['feetTogether', 'front', 'invalidFeetPositionFront'],
  ['armsDown', 'front', 'invalidArmsPositionFront'],
  ['front', 'right', 'invalidCameraAngleRight'],
])('computePoseStatus of the stance "%s" from the %s is %s', (name, side, status) => {
  expect(computePoseStatus(side, seen(name))).toBe(status);
});

// Nose and feet may lie exactly on their limits, 0.1 and 0.9. The ratio of feet to shoulders may
// not: 0.5 / 0.5 is 1, which is already too wide. Shoulders at the same position count as ratio 0
// instead of dividing by zero. NaN fails every range check, so it ends as a wrong angle.
test.each<[string, CameraSide, Readonly<Record<string, Partial<PoseLandmark>>>, PoseStatus]>([
  ['a nose just low enough', 'front', { NOSE: { y: 0.1 } }, 'ok'],
  ['feet just high enough', 'front', { LEFT_ANKLE: { y: 0.9 }, RIGHT_ANKLE: { y: 0.9 } }, 'ok'],
  ['a left foot below the image', 'front', { LEFT_ANKLE: { y: 0.91 } }, 'tooClose'],
  ['only the near foot from the side', 'right', { LEFT_ANKLE: { y: 0.91 } }, 'ok'],
  [
    'feet as wide as the shoulders',
    'front',
    {
      LEFT_SHOULDER: { x: 0.75 },
      RIGHT_SHOULDER: { x: 0.25 },
      LEFT_ANKLE: { x: 0.75 },
      RIGHT_ANKLE: { x: 0.25 },
    },
    'invalidFeetPositionFront',
  ],
  [
    'shoulders at the same position',
    'front',
    { LEFT_SHOULDER: { x: 0.5 }, RIGHT_SHOULDER: { x: 0.5 } },
    'invalidFeetPositionFront',
  ],
  [
    'the maximum width of the shoulders from the side',
    'right',
    { LEFT_SHOULDER: { x: 1 / 27 }, RIGHT_SHOULDER: { x: 0 } },
    'ok',
  ],
  ['twisted shoulders', 'right', { LEFT_SHOULDER: { x: 0.6 } }, 'invalidShouldersPositionRight'],
  ['the left side', 'right', { RIGHT_HIP: { z: 0.5 } }, 'invalidCameraAngleRight'],
  ['an invalid position', 'front', { LEFT_HIP: { worldX: NaN } }, 'invalidCameraAngleFront'],
])('computePoseStatus checks %s', (_name, side, changes, status) => {
  // Both base stances are `ok` from their side, as the first table shows, so another status can
  // only come from the changes.
  const pose = seenWith(side === 'front' ? 'front' : 'side', changes);
  expect(computePoseStatus(side, pose)).toBe(status);
});

test('skeletonOf only adds the trunk if all its corners are clearly in the image', () => {
  const whole = skeletonOf(seen('front'));
  // Ten bones and the trunk.
  expect(whole).toHaveLength(11);
  expect(whole[0]![1].x).toBeLessThan(0.5); // the image is mirrored, so the left arm is on the left
  // The likelihood of 0.89 removes only the trunk. The bones at that hip stay, because they need
  // no minimum.
  expect(skeletonOf(seenWith('front', { LEFT_HIP: { inFrameLikelihood: 0.89 } }))).toHaveLength(10);
  expect(skeletonOf(seen('dark'))).toHaveLength(3);
  expect(skeletonOf(seen('nobody'))).toEqual([]);
});
