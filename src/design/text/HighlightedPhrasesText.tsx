import css from './HighlightedPhrasesText.module.css';
import type { TextPhrase } from './phraseSegments.ts';
import { splitIntoPhraseSegments } from './phraseSegments.ts';

interface HighlightedPhrasesTextProps {
  readonly text: string;
  /** Phrases with `onTap` look like links, and others are emphasized. */
  readonly phrases: readonly TextPhrase[];
  /** Sets the text style. Defaults to the style of running text. */
  readonly className?: string | undefined;
}

/** A link, because a button can't continue on the next line. */
const TappablePhrase = ({ text, onTap }: { text: string; onTap: () => void }) => (
  <a
    href="#phrase"
    onClick={(event) => {
      event.preventDefault();
      onTap();
    }}
  >
    {text}
  </a>
);

/** A paragraph with highlighted phrases, such as the policies in a consent. */
export const HighlightedPhrasesText = ({
  text,
  phrases,
  className = 'textStyleRegular17',
}: HighlightedPhrasesTextProps) => (
  <p className={`${css.paragraph} ${className}`}>
    {splitIntoPhraseSegments(text, phrases).map(({ text: part, phrase }, index) => {
      if (!phrase) return part;
      if (!phrase.onTap) return <strong key={index}>{part}</strong>;
      return <TappablePhrase key={index} text={part} onTap={phrase.onTap} />;
    })}
  </p>
);
