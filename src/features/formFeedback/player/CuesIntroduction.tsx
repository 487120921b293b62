import { AppButton } from '#design/buttons/AppButton.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './CuesIntroduction.module.css';

/** Explains coaching cues before the first clip that has some. */
export const CuesIntroduction = ({ onDone }: { readonly onDone: () => void }) => (
  <div className={css.introduction}>
    <TagChip text={commonTexts.newString} />
    <h2 className={css.title}>{formFeedbackTexts.clipsWithCoachingCuesTitle}</h2>
    <p className={css.text}>{formFeedbackTexts.clipsWithCoachingCuesDescription}</p>
    <AppButton label={commonTexts.gotIt} onTap={onDone} />
  </div>
);
