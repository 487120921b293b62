import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './CameraSetUpSteps.module.css';

/** Instructions for the position of the phone. */
export const CameraSetUpSteps = () => (
  <ol className={css.steps}>
    <li>{formFeedbackTexts.cvSetUpCameraDescriptionStep1}</li>
    <li>{formFeedbackTexts.cvSetUpCameraDescriptionStep2}</li>
  </ol>
);
