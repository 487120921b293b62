import css from './HighlightedMessage.module.css';

interface HighlightedMessageProps {
  readonly text: string;
  /** The phrase to stress. */
  readonly highlight?: string | undefined;
}

/** A centred message in which one phrase may stand out. */
export function HighlightedMessage({ text, highlight = '' }: HighlightedMessageProps) {
  const at = highlight ? text.indexOf(highlight) : -1;
  if (at < 0) return <p className={css.message}>{text}</p>;
  return (
    <p className={css.message}>
      {text.slice(0, at)}
      <strong>{highlight}</strong>
      {text.slice(at + highlight.length)}
    </p>
  );
}
