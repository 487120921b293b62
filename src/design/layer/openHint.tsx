import { commonTexts } from '#l10n/common.ts';
import { HighlightedPhrasesText } from '../text/HighlightedPhrasesText.tsx';
import type { TextPhrase } from '../text/phraseSegments.ts';
import css from './Hint.module.css';
import { openPopover } from './openPopover.ts';
import type { Beside } from './placeBeside.ts';

interface Hint extends Beside {
  readonly title?: string | undefined;
  readonly text: string;
  /** Some that stand out, or lead on. */
  readonly phrases?: readonly TextPhrase[] | undefined;
}

let isOpen = false;

/**
 * Explains an element of the page in a bubble above it, which a tap anywhere takes away. There is one
 * hint at a time: it tells whether this one was shown. Whoever offers it unasked remembers that:
 *
 *     if (openHint(button, { text })) rememberHint();
 */
export function openHint(anchor: Element, { title, text, phrases = [], ...beside }: Hint): boolean {
  if (isOpen) return false;
  isOpen = true;
  const { result } = openPopover(
    anchor,
    ({ close }) => (
      <div role="presentation" className={css.hint} onClick={() => close()}>
        {title && <h2 className={css.title}>{title}</h2>}
        <HighlightedPhrasesText text={text} phrases={phrases} className={css.text} />
      </div>
    ),
    { label: title ?? commonTexts.info, side: 'above', hasArrow: true, ...beside },
  );
  void result.then(() => {
    isOpen = false;
  });
  return true;
}
