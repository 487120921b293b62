/*
 * Checks how camera readings are smoothed, which setup error follows from them, and the exact text
 * of the message for the trainer. The cases start from one good reading, inFrame, and change
 * single values of it.
 */
import { expect, test } from 'vitest';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import { cameraStateMessage, setupErrorOf, tracked } from './setupTracking.ts';

const inFrame: CameraPreviewInfo = {
  width: 720,
  height: 1280,
  rotation: 0,
  isFlipped: true,
  poseRectLeft: 0.1,
  poseRectTop: 0.1,
  poseRectRight: 0.9,
  poseRectBottom: 0.9,
  horizontalAngle: 90,
};
/**
 * Without an earlier reading nothing is smoothed, so the changed values arrive as given.
 */
const trackingOf = (changes: Partial<CameraPreviewInfo>) =>
  tracked(undefined, { ...inFrame, ...changes });

test('the first picture counts fully, each later one a little', () => {
  const first = trackingOf({ horizontalAngle: 30 });
  expect(first?.horizontalAngle).toBe(30);
  // A new reading has a weight of 2/61. From 30 towards 90 the difference is 60, so the angle
  // moves by about 1.97 to 31.97.
  expect(tracked(first, inFrame)?.horizontalAngle).toBeCloseTo(30 + (60 * 2) / 61);
});

// The box must keep some distance from the edge: a top of 0.1 passes, while 0.05 fails although it
// is still inside the picture. An angle of exactly 120 is already refused, and angles don't matter
// when they aren't tracked.
test.each([
  ['somebody in the frame', {}, true, 'none'],
  ['a head at the very edge', { poseRectTop: 0.05 }, true, 'outOfFrame'],
  ['feet below the picture', { poseRectBottom: 1.2 }, true, 'outOfFrame'],
  ['somebody who faces the camera', { horizontalAngle: 30 }, true, 'angleNotAcceptable'],
  ['somebody at the limit', { horizontalAngle: 120 }, true, 'angleNotAcceptable'],
  ['somebody who may stand as they like', { horizontalAngle: 30 }, false, 'none'],
] as const)('%s', (_name, changes, isAngleTracked, error) => {
  expect(setupErrorOf(trackingOf(changes), isAngleTracked)).toBe(error);
});

test('the trainer gets its message with every blank in place', () => {
  const message = cameraStateMessage(trackingOf({ poseRectLeft: 0 }), 'outOfFrame');
  // Dots make the blanks visible, including the two at the end of the angle's line.
  expect(message.replaceAll(' ', '.')).toBe(
    `............{
.............."showCameraSetupError":.true,
.............."isCameraAngleAcceptable":.true,..
.............."isPersonInFrame":.false,
.............."isPositionIncorrect":.true,
.............."positionHint":."Not.in.frame"
............}
............`,
  );
  expect(JSON.parse(cameraStateMessage(undefined, 'none'))).toMatchObject({
    showCameraSetupError: false,
    isPersonInFrame: false,
    positionHint: 'Great! You are fully in frame.',
  });
});
