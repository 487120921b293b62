/*
 * Checks the path from preview values to the trainer's message: smoothing, choice of the setup
 * error, and the text itself.
 */
import { expect, test } from 'vitest';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';
import { cameraStateMessage, setupErrorOf, tracked } from './setupTracking.ts';

/**
 * Lies inside all limits, so each test changes only the value it is about.
 */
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
 * Without earlier values, the average equals the latest image, so the changes reach the checks
 * unsmoothed.
 */
const trackingOf = (changes: Partial<CameraPreviewInfo>) =>
  tracked(undefined, { ...inFrame, ...changes });

test('tracked uses the first values unchanged, and smooths the later ones', () => {
  const first = trackingOf({ horizontalAngle: 30 });
  expect(first?.horizontalAngle).toBe(30);
  // The angle moves from 30 towards 90 by 2/61 of the difference, to about 31.97.
  expect(tracked(first, inFrame)?.horizontalAngle).toBeCloseTo(30 + (60 * 2) / 61);
});

// The limits themselves are outside: 0.05 is out of the frame and 120 is not acceptable.
test.each([
  ['a member in the frame', {}, true, 'none'],
  ['a head at the very edge', { poseRectTop: 0.05 }, true, 'outOfFrame'],
  ['feet below the image', { poseRectBottom: 1.2 }, true, 'outOfFrame'],
  ['a member who faces the camera', { horizontalAngle: 30 }, true, 'angleNotAcceptable'],
  ['an angle at the limit', { horizontalAngle: 120 }, true, 'angleNotAcceptable'],
  ['an angle that is not tracked', { horizontalAngle: 30 }, false, 'none'],
] as const)('setupErrorOf checks %s', (_name, changes, isAngleTracked, error) => {
  expect(setupErrorOf(trackingOf(changes), isAngleTracked)).toBe(error);
});

test('cameraStateMessage has the exact whitespace that trainers expect', () => {
  const message = cameraStateMessage(trackingOf({ poseRectLeft: 0 }), 'outOfFrame');
  // Dots make the trailing spaces visible, both after the angle and on the last line.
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
  // The error and the hint follow the second argument, but `isPersonInFrame` follows the tracking,
  // so it is false before the first image even without an error.
  expect(JSON.parse(cameraStateMessage(undefined, 'none'))).toMatchObject({
    showCameraSetupError: false,
    isPersonInFrame: false,
    positionHint: 'Great! You are fully in frame.',
  });
});
