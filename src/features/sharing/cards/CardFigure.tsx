import css from './ShareCards.module.css';

interface CardFigureProps {
  readonly value: string;
  readonly label: string;
}

/** Shows a value with its label in a shared image, for example "12,566 lbs" and "Volume". */
export const CardFigure = ({ value, label }: CardFigureProps) => (
  <span className={css.figure}>
    {value}
    <span className={css.label}>{label}</span>
  </span>
);
