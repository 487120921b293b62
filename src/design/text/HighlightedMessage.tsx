import css from './HighlightedMessage.module.css';
import { HighlightedPhrasesText } from './HighlightedPhrasesText.tsx';

interface HighlightedMessageProps {
  readonly text: string;
  /** The phrase to emphasize. */
  readonly highlight?: string | undefined;
}

/** A centered message in which one phrase can be emphasized. */
export const HighlightedMessage = ({ text, highlight = '' }: HighlightedMessageProps) => (
  <HighlightedPhrasesText text={text} phrases={[{ text: highlight }]} className={css.message} />
);
