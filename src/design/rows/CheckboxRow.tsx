import type { ReactNode } from 'react';
import type { Choice } from '../choices/Mark.tsx';
import { Mark } from '../choices/Mark.tsx';
import css from './ChoiceRow.module.css';

interface CheckboxRowProps extends Choice {
  /** May hold links: a tap on one leaves the check alone. */
  readonly label: ReactNode;
  /** On a ground of its own: for a consent that a page is all about. */
  readonly isTile?: boolean | undefined;
}

export const CheckboxRow = ({ label, isTile = false, ...choice }: CheckboxRowProps) => (
  <label className={`${css.row} ${css.checkbox} ${isTile ? css.tile : ''}`}>
    <Mark {...choice} />
    <span>{label}</span>
  </label>
);
