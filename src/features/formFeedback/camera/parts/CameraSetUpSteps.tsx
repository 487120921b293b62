import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './CameraSetUpSteps.module.css';

/** Reminds of where the phone should stand. */
export const CameraSetUpSteps = () => (
  <ol className={css.steps}>
    <li>{formFeedbackTexts.cvSetUpCameraDescriptionStep1}</li>
    <li>{formFeedbackTexts.cvSetUpCameraDescriptionStep2}</li>
  </ol>
);
