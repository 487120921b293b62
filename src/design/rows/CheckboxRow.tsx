import type { ReactNode } from 'react';
import type { Choice } from '../choices/Mark.tsx';
import { Mark } from '../choices/Mark.tsx';
import css from './ChoiceRow.module.css';

interface CheckboxRowProps extends Choice {
  /** May hold links: a tap on one leaves the check alone. */
  readonly label: ReactNode;
}

export const CheckboxRow = ({ label, ...choice }: CheckboxRowProps) => (
  <label className={`${css.row} ${css.checkbox}`}>
    <Mark {...choice} />
    <span>{label}</span>
  </label>
);
