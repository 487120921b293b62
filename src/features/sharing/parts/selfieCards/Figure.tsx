/*
 * Renders one value with its label and, if there is one, its change.
 */
import css from './Content.module.css';

interface FigureProps {
  readonly label: string;
  readonly value: string;
  /** The change of the value, for example "+5%". */
  readonly change?: string | undefined;
  readonly isLarge?: boolean | undefined;
}

/**
 * An empty change is falsy, so '' from changeText renders no span, just like undefined.
 */
export const Figure = ({ label, value, change, isLarge = false }: FigureProps) => (
  <div className={css.figure}>
    <span className={isLarge ? css.large : css.value}>{value}</span>
    {change && <span className={css.change}> {change}</span>}
    <span className={css.label}>{label}</span>
  </div>
);
