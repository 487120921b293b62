/*
 * Draws one state of `Filming`: the preview with its overlays while the trainer is connected, and
 * a spinner while it isn't. The frame colour and the hints below it follow from the same two
 * conditions, the link and the setup problem. The recording light depends on neither of them.
 */
import { Check } from 'lucide';
import { CameraFrame } from '#design/figures/CameraFrame.tsx';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { FadeVisibility } from '#design/motion/FadeVisibility.tsx';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { Filming } from '../filming.ts';
import { FormCameraPreview } from '../FormCameraPreview.tsx';
import { cameraSetUpProblemText } from '../setupTracking.ts';
import { CameraSetUpSteps } from './CameraSetUpSteps.tsx';
import css from './FilmingView.module.css';
import { PoseOverlay } from './PoseOverlay.tsx';
import { TrainerHud } from './TrainerHud.tsx';

/**
 * Frame colour while the link is anything but connected, whatever the last known position was.
 */
const LOST = '#9ea1a3';
const WRONG = '#f4011e';
const RIGHT = '#40ef90';

/** The camera preview, with hints about the member's position. */
export function FilmingView({ filming }: { readonly filming: Filming }) {
  const { link, recording, texture, info, setupError, isSetRunning, hud } = filming;
  // The debug overlay takes the place of the trainer's values, so the two never cover each other.
  const showsPose = useFeatureFlag('mobile_pose_detection_debug_overlay');
  const isConnected = link === 'connected';
  // Position problems count only between sets. With `outOfFrame` during a set, the frame has the
  // colour `RIGHT` and no hint appears; once the set ends, the frame turns to `WRONG` and both the
  // steps and the problem text appear. `angleNotAcceptable` shows the text without the steps.
  const hasProblem = !isSetRunning && setupError !== 'none';
  const position = hasProblem ? WRONG : RIGHT;
  return (
    <div className={css.view}>
      {isConnected ? (
        <>
          {texture !== undefined && <FormCameraPreview texture={texture} info={info} />}
          {showsPose && info && <PoseOverlay size={info} />}
          {!showsPose && isSetRunning && hud && (
            <div className={css.set}>
              <TrainerHud hud={hud} />
            </div>
          )}
        </>
      ) : (
        <div className={css.reconnecting}>
          <LoadingSpinner size={28} />
          <p>{formFeedbackTexts.reconnecting}</p>
        </div>
      )}
      <CameraFrame frameColor={isConnected ? position : LOST} />
      <output className={css.position}>
        {isConnected && hasProblem && setupError === 'outOfFrame' && <CameraSetUpSteps />}
        {isConnected && hasProblem && (
          <p className={css.problem}>{cameraSetUpProblemText(setupError)}</p>
        )}
        {isConnected && info && !hasProblem && !isSetRunning && (
          <span className={css.ready}>
            <Icon of={Check} label={formFeedbackTexts.cvCameraSetUpOk} />
          </span>
        )}
      </output>
      <FadeVisibility isVisible={recording === 'inProgress'} className={css.recording}>
        <span className={css.light} />
        {formFeedbackTexts.rec}
      </FadeVisibility>
    </div>
  );
}
