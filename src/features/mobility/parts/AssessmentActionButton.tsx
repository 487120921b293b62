/*
 * Draws a labelled button of the mobility assessment on top of Tappable, adding a tone class and a
 * width class to the base style only when those props ask for them.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import css from './AssessmentActionButton.module.css';

interface AssessmentActionButtonProps {
  readonly label: string;
  /** Background color, for buttons that rate a recording. */
  readonly tone?: 'good' | 'bad' | undefined;
  readonly isWide?: boolean | undefined;
  readonly onTap: () => void;
}

export const AssessmentActionButton = ({
  label,
  tone,
  isWide = false,
  onTap,
}: AssessmentActionButtonProps) => (
  <Tappable
    onTap={onTap}
    className={`${css.button} ${tone ? css[tone] : ''} ${isWide ? css.wide : ''}`}
  >
    {label}
  </Tappable>
);
