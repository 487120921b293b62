import { useId } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { OUT_OF_REACH } from '../focus/returnFocus.ts';
import { HighlightedPhrasesText } from '../text/HighlightedPhrasesText.tsx';
import type { TextPhrase } from '../text/phraseSegments.ts';
import css from './Hint.module.css';
import { isDialogOpen, topDialog } from './openDialog.ts';
import { openPopover } from './openPopover.ts';
import type { Beside } from './placeBeside.ts';

export interface Hint extends Beside {
  readonly title?: string | undefined;
  readonly text: string;
  /** Some that stand out, or lead on. */
  readonly phrases?: readonly TextPhrase[] | undefined;
  /** How much of the page's width it may take, in percent: 78 unless given. */
  readonly maxWidthPercent?: number | undefined;
  /** No tap has opened it: one on what it explains is meant for that. */
  readonly isUnasked?: boolean;
}

interface BubbleProps extends Pick<Hint, 'title' | 'text' | 'phrases' | 'maxWidthPercent'> {
  readonly close: () => void;
}

/** For a finger all of it is the button that takes it away; the keyboard and a screen reader find it, too. */
function Bubble({ title, text, phrases = [], maxWidthPercent = 78, close }: BubbleProps) {
  const id = useId();
  return (
    <div
      role="presentation"
      className={css.hint}
      style={{ maxWidth: `${maxWidthPercent}cqw` }}
      onClick={close}
    >
      <button
        type="button"
        aria-label={commonTexts.close}
        aria-describedby={id}
        className={css.close}
      />
      <div id={id} className={css.words}>
        {title && <h2 className={css.title}>{title}</h2>}
        <HighlightedPhrasesText text={text} phrases={phrases} className={css.text} />
      </div>
    </div>
  );
}

/** Whether a page or dialog lies over an element. */
const isCovered = (element: Element): boolean =>
  !!element.closest(OUT_OF_REACH) || (isDialogOpen() && !topDialog()?.contains(element));

/** The hint lies over the page: a tap on what it explains would only take it away. */
function passTapOn(explained: Element, until: Promise<unknown>): void {
  const control = explained.closest('button') ?? explained.querySelector('button') ?? explained;
  const done = new AbortController();
  const tap = ({ clientX: x, clientY: y }: MouseEvent) => {
    const { left, right, top, bottom } = control.getBoundingClientRect();
    if (left < x && x < right && top < y && y < bottom)
      control.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  };
  addEventListener('click', tap, { capture: true, signal: done.signal });
  void until.then(() => done.abort());
}

/**
 * Explains an element of the page in a bubble above it, which a tap anywhere takes away. It is not shown
 * while something lies over that element, be it another hint: then there is nothing to close. Whoever
 * offers it unasked remembers that the member has seen it:
 *
 *     if (openHint(button, { text })) rememberHint();
 */
export function openHint(anchor: Element, hint: Hint) {
  const { isUnasked = false, side = 'above', align, gap, ...content } = hint;
  if (isCovered(anchor)) return undefined;
  const opened = openPopover(anchor, ({ close }) => <Bubble {...content} close={() => close()} />, {
    label: hint.title ?? commonTexts.info,
    hasArrow: true,
    side,
    align,
    gap,
  });
  if (isUnasked) passTapOn(anchor, opened.result);
  return opened;
}
