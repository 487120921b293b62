import type { Choice } from '../choices/Mark.tsx';
import { Mark } from '../choices/Mark.tsx';
import css from './ChoiceRow.module.css';

interface RadioRowProps extends Choice {
  readonly label: string;
}

/** One of several in a `ChoiceGroup`. */
export const RadioRow = ({ label, ...choice }: RadioRowProps) => (
  <label className={`${css.row} ${css.radio}`}>
    <Mark isSingle {...choice} />
    <span>{label}</span>
  </label>
);
