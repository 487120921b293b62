import { useEffect, useRef } from 'react';

interface FittedTextProps {
  readonly children: string;
  readonly lines: number;
  /** The least size of its letters, in pixels. */
  readonly smallest: number;
  /** Texts of one group all get the size of the one that has to be the smallest. */
  readonly sizeGroup?: string | undefined;
}

/** Whether it keeps to its lines without a break inside a word. */
function fits(element: HTMLElement, lines: number): boolean {
  const lineHeight = parseFloat(getComputedStyle(element).lineHeight);
  return (
    Math.round(element.offsetHeight / lineHeight) <= lines &&
    element.scrollWidth <= element.clientWidth
  );
}

function fit(elements: readonly HTMLElement[], lines: number, smallest: number): void {
  for (const { style } of elements) Object.assign(style, { fontSize: '', overflowWrap: 'normal' });
  let size = Math.max(...elements.map((one) => parseFloat(getComputedStyle(one).fontSize)));
  while (size > smallest && !elements.every((one) => fits(one, lines))) {
    size -= 1;
    for (const { style } of elements) style.fontSize = `${size}px`;
  }
  for (const { style } of elements) style.overflowWrap = '';
}

/** A text that gets smaller, pixel by pixel, until it fits into its lines. */
export function FittedText({ children, lines, smallest, sizeGroup }: FittedTextProps) {
  const text = useRef<HTMLSpanElement>(null);
  // Not before the page is laid out: the texts of a dialog have no size until it is open.
  useEffect(() => {
    const fitGroup = () => {
      const all = document.querySelectorAll<HTMLElement>('[data-size-group]');
      const group = [...all].filter(({ dataset }) => dataset['sizeGroup'] === sizeGroup);
      if (text.current) fit(sizeGroup ? group : [text.current], lines, smallest);
    };
    fitGroup();
    void document.fonts.ready.then(fitGroup);
  }, [children, lines, smallest, sizeGroup]);
  return (
    <span ref={text} data-size-group={sizeGroup} style={{ display: 'block' }}>
      {children}
    </span>
  );
}
