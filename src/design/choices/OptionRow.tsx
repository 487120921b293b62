/*
 * Puts a radio button inside its label, so that tapping the text selects it; rows need a
 * surrounding ChoiceGroup.
 */
import type { Choice } from './Mark.tsx';
import { Mark } from './Mark.tsx';
import css from './OptionRow.module.css';

interface OptionRowProps extends Choice {
  readonly label: string;
}

/** One answer of a short survey. */
export const OptionRow = ({ label, ...choice }: OptionRowProps) => (
  <label className={css.row}>
    <Mark isSingle look="ring" {...choice} />
    {label}
  </label>
);
