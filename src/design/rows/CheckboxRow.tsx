import type { ReactNode } from 'react';
import type { Choice } from '../choices/Mark.tsx';
import { Mark } from '../choices/Mark.tsx';
import css from './ChoiceRow.module.css';

interface CheckboxRowProps extends Choice {
  /** Can contain links. A tap on a link doesn't change the checkbox. */
  readonly label: ReactNode;
  /** Adds a background, for the consent that a page is about. */
  readonly isTile?: boolean | undefined;
}

export const CheckboxRow = ({ label, isTile = false, ...choice }: CheckboxRowProps) => (
  <label className={`${css.row} ${css.checkbox} ${isTile ? css.tile : ''}`}>
    <Mark {...choice} />
    <span>{label}</span>
  </label>
);
