import { AppButton } from '#design/buttons/AppButton.tsx';
import { ConnectionStatusIcon } from '#features/trainerLink/ConnectionStatusIcon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './WorkoutOver.module.css';

/** Shown in place of the preview after the workout. */
export const WorkoutOver = ({ onClose }: { readonly onClose: () => void }) => (
  <div className={css.page}>
    <div className={css.message}>
      <ConnectionStatusIcon status="connected" />
      <h2 className={css.title}>{formFeedbackTexts.workoutTimeLapseSavedTitle}</h2>
      <p className={css.description}>{formFeedbackTexts.workoutTimeLapseSavedDescription}</p>
    </div>
    <AppButton label={commonTexts.close} minWidth={192} onTap={onClose} />
  </div>
);
