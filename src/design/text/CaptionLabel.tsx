import css from './CaptionLabel.module.css';
import { FittedText } from './FittedText.tsx';

interface CaptionLabelProps {
  readonly text: string;
  /** Captions of one group have one size. */
  readonly sizeGroup?: string | undefined;
}

/** The small name below a tile's picture or number. */
export const CaptionLabel = ({ text, sizeGroup }: CaptionLabelProps) => (
  <p className={css.caption}>
    <FittedText lines={2} smallest={6} sizeGroup={sizeGroup}>
      {text}
    </FittedText>
  </p>
);
