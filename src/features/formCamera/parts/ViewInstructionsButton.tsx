/*
 * Draws a button with a fixed text and leaves the reaction to a tap to the caller.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import css from './ViewInstructionsButton.module.css';

/**
 * The visible text and the `buttonText` of the `cta` are the same.
 */
export const ViewInstructionsButton = ({ onTap }: { readonly onTap: () => void }) => (
  <Tappable
    onTap={onTap}
    cta={{ buttonText: formFeedbackTexts.viewInstructions }}
    className={css.button}
  >
    {formFeedbackTexts.viewInstructions}
  </Tappable>
);
