import { useId } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { UNREACHABLE_SELECTOR } from '../focus/returnFocus.ts';
import { HighlightedPhrasesText } from '../text/HighlightedPhrasesText.tsx';
import type { TextPhrase } from '../text/phraseSegments.ts';
import css from './Hint.module.css';
import { isDialogOpen, topDialog } from './openDialog.ts';
import { openPopover } from './openPopover.ts';
import type { PopoverPlacement } from './positionPopover.ts';

export interface TooltipOptions extends PopoverPlacement {
  readonly title?: string | undefined;
  readonly text: string;
  /** Phrases of the text that are highlighted or can be tapped. */
  readonly phrases?: readonly TextPhrase[] | undefined;
  /** Maximum width, in percent of the page's width. Defaults to 78. */
  readonly maxWidthPercent?: number | undefined;
  /**
   * True if the tooltip opens without a tap. A tap on the explained element then also activates
   * that element.
   */
  readonly isUnasked?: boolean;
}

interface BubbleProps extends Pick<
  TooltipOptions,
  'title' | 'text' | 'phrases' | 'maxWidthPercent'
> {
  readonly close: () => void;
}

/**
 * A tap anywhere closes the tooltip. Keyboards and screen readers use the invisible close button.
 */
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

/** True if a page or dialog covers an element. */
const isCovered = (element: Element): boolean =>
  !!element.closest(UNREACHABLE_SELECTOR) || (isDialogOpen() && !topDialog()?.contains(element));

/**
 * Forwards taps to the explained element. Otherwise, they would only close the tooltip, which
 * covers the page.
 */
function forwardTaps(explained: Element, until: Promise<unknown>): void {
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
 * Explains an element of the page in a tooltip, which a tap anywhere closes. If a page, a dialog or
 * another tooltip covers the element, does nothing and returns undefined. A tooltip that opens
 * without a tap should appear only once:
 *
 *     if (openTooltip(button, { text })) rememberHint();
 */
export function openTooltip(anchor: Element, hint: TooltipOptions) {
  const { isUnasked = false, side = 'above', align, gap, ...content } = hint;
  if (isCovered(anchor)) return undefined;
  const opened = openPopover(anchor, ({ close }) => <Bubble {...content} close={() => close()} />, {
    label: hint.title ?? commonTexts.info,
    hasArrow: true,
    side,
    align,
    gap,
  });
  if (isUnasked) forwardTaps(anchor, opened.result);
  return opened;
}
