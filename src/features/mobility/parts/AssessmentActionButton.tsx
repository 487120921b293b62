import { Tappable } from '#design/buttons/Tappable.tsx';
import css from './AssessmentActionButton.module.css';

interface AssessmentActionButtonProps {
  readonly label: string;
  /** Its ground, where it says how something went. */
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
