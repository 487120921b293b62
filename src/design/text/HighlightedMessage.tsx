import css from './HighlightedMessage.module.css';
import { HighlightedPhrasesText } from './HighlightedPhrasesText.tsx';

interface HighlightedMessageProps {
  readonly text: string;
  /** The phrase to stress. */
  readonly highlight?: string | undefined;
}

/** A centred message in which one phrase may stand out. */
export const HighlightedMessage = ({ text, highlight = '' }: HighlightedMessageProps) => (
  <HighlightedPhrasesText text={text} phrases={[{ text: highlight }]} className={css.message} />
);
