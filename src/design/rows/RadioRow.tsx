import type { Choice } from '../choices/Mark.tsx';
import { Mark } from '../choices/Mark.tsx';
import css from './ChoiceRow.module.css';

interface RadioRowProps extends Choice {
  readonly label: string;
  /** True if the mark is at the right, and the text is as large as in other rows. */
  readonly isWide?: boolean | undefined;
}

/** A radio button with a label, for use in a `ChoiceGroup`. */
export const RadioRow = ({ label, isWide = false, ...choice }: RadioRowProps) => (
  <label className={`${css.row} ${isWide ? css.wide : css.radio}`}>
    <Mark isSingle {...choice} />
    <span>{label}</span>
  </label>
);
