import css from './ShareCards.module.css';

interface CardFigureProps {
  readonly value: string;
  readonly label: string;
}

/** What somebody has reached, on a shared picture: "12,566 lbs" over "Volume". */
export const CardFigure = ({ value, label }: CardFigureProps) => (
  <span className={css.figure}>
    {value}
    <span className={css.label}>{label}</span>
  </span>
);
