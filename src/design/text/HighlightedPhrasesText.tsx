import css from './HighlightedPhrasesText.module.css';
import type { TextPhrase } from './phraseSegments.ts';
import { splitIntoPhraseSegments } from './phraseSegments.ts';

interface HighlightedPhrasesTextProps {
  readonly text: string;
  /** One that can be tapped looks like a link, any other is stressed. */
  readonly phrases: readonly TextPhrase[];
  /** Gives its text style, which is that of running text otherwise. */
  readonly className?: string | undefined;
}

/** A link, since no button breaks between lines. */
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

/** A paragraph in which a few phrases stand out, such as the policies that a consent names. */
export const HighlightedPhrasesText = ({
  text,
  phrases,
  className = 'textStyleRegular17',
}: HighlightedPhrasesTextProps) => (
  <p className={`${css.paragraph} ${className}`}>
    {splitIntoPhraseSegments(text, phrases).map(({ text: part, phrase }, at) => {
      if (!phrase) return part;
      if (!phrase.onTap) return <strong key={at}>{part}</strong>;
      return <TappablePhrase key={at} text={part} onTap={phrase.onTap} />;
    })}
  </p>
);
