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
 * hint at a time: while another is open, this one is not shown, and there is nothing to close. Whoever
 * offers it unasked remembers that the member has seen it:
 *
 *     if (openHint(button, { text })) rememberHint();
 */
export function openHint(anchor: Element, { title, text, phrases = [], ...beside }: Hint) {
  if (isOpen) return undefined;
  isOpen = true;
  const hint = openPopover(
    anchor,
    ({ close }) => (
      <div role="presentation" className={css.hint} onClick={() => close()}>
        {title && <h2 className={css.title}>{title}</h2>}
        <HighlightedPhrasesText text={text} phrases={phrases} className={css.text} />
      </div>
    ),
    { label: title ?? commonTexts.info, side: 'above', hasArrow: true, ...beside },
  );
  void hint.result.then(() => {
    isOpen = false;
  });
  return hint;
}
