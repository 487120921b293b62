import { FittedText } from '../controls/FittedText.tsx';
import css from './CaptionLabel.module.css';

/** The small name below a tile's picture or number. */
export const CaptionLabel = ({ text }: { readonly text: string }) => (
  <p className={css.caption}>
    <FittedText lines={2} smallest={6}>
      {text}
    </FittedText>
  </p>
);
