import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import type { CameraPreviewInfo } from '#models/devices/trainerLink.ts';

/** The reason why the trainer can't evaluate the image. */
export type CameraSetupError = 'none' | 'outOfFrame' | 'angleNotAcceptable';

const measures = [
  'horizontalAngle',
  'poseRectLeft',
  'poseRectTop',
  'poseRectRight',
  'poseRectBottom',
] as const;
/** The member's position, averaged over several images. Undefined before the first one. */
export type SetupTracking = Pick<CameraPreviewInfo, (typeof measures)[number]> | undefined;

/** Weight of the latest image in the moving average, which covers about 60 images. */
const SHARE_OF_LATEST = 2 / 61;

export const tracked = (before: SetupTracking, latest: CameraPreviewInfo): SetupTracking =>
  Object.fromEntries(
    measures.map((name) => {
      const mean = before?.[name] ?? latest[name];
      return [name, mean + (latest[name] - mean) * SHARE_OF_LATEST];
    }),
  ) as SetupTracking;

const isPersonInFrame = (tracking: SetupTracking): boolean =>
  tracking !== undefined &&
  tracking.poseRectLeft > 0.05 &&
  tracking.poseRectTop > 0.05 &&
  tracking.poseRectRight < 0.95 &&
  tracking.poseRectBottom < 0.95;

const isCameraAngleAcceptable = (tracking: SetupTracking): boolean =>
  tracking !== undefined && tracking.horizontalAngle > 60 && tracking.horizontalAngle < 120;

export function setupErrorOf(tracking: SetupTracking, isAngleTracked: boolean): CameraSetupError {
  if (!isPersonInFrame(tracking)) return 'outOfFrame';
  return isAngleTracked && !isCameraAngleAcceptable(tracking) ? 'angleNotAcceptable' : 'none';
}

export const cameraSetUpProblemText = (error: CameraSetupError): string =>
  ({
    none: '',
    outOfFrame: formFeedbackTexts.cvCameraSetUpErrorNotInFrame,
    angleNotAcceptable: formFeedbackTexts.cvCameraSetUpErrorAngle,
  })[error];

/**
 * Returns the message about the member's position for the trainer. Trainers depend on its exact
 * whitespace.
 */
export function cameraStateMessage(tracking: SetupTracking, error: CameraSetupError): string {
  const isWrong = error !== 'none';
  const hint = isWrong ? cameraSetUpProblemText(error) : formFeedbackTexts.cvCameraSetUpOk;
  const outer = ' '.repeat(12);
  const inner = ' '.repeat(14);
  return [
    `${outer}{`,
    `${inner}"showCameraSetupError": ${isWrong},`,
    `${inner}"isCameraAngleAcceptable": ${isCameraAngleAcceptable(tracking)},  `,
    `${inner}"isPersonInFrame": ${isPersonInFrame(tracking)},`,
    `${inner}"isPositionIncorrect": ${isWrong},`,
    `${inner}"positionHint": ${JSON.stringify(hint)}`,
    `${outer}}`,
    outer,
  ].join('\n');
}
