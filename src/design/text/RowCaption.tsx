import css from './RowCaption.module.css';

interface RowCaptionProps {
  readonly text: string;
  readonly muted?: boolean | undefined;
}

/** Explains the choice of the row above it. */
export const RowCaption = ({ text, muted = false }: RowCaptionProps) => (
  <p className={`${css.caption} ${muted ? css.muted : ''}`}>{text}</p>
);
