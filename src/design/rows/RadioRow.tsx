import type { Choice } from '../choices/Mark.tsx';
import { Mark } from '../choices/Mark.tsx';
import css from './ChoiceRow.module.css';

interface RadioRowProps extends Choice {
  readonly label: string;
  /** The mark is at the right, and the words are as large as those of other rows. */
  readonly isWide?: boolean | undefined;
}

/** One of several in a `ChoiceGroup`. */
export const RadioRow = ({ label, isWide = false, ...choice }: RadioRowProps) => (
  <label className={`${css.row} ${isWide ? css.wide : css.radio}`}>
    <Mark isSingle {...choice} />
    <span>{label}</span>
  </label>
);
