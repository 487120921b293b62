import { useEffect, useRef } from 'react';

interface FittedTextProps {
  readonly children: string;
  readonly lines: number;
  /** The least size of its letters, in pixels. */
  readonly smallest: number;
}

const linesOf = (element: HTMLElement): number =>
  Math.round(element.offsetHeight / parseFloat(getComputedStyle(element).lineHeight));

/** A text that gets smaller, pixel by pixel, until it fits into its lines. */
export function FittedText({ children, lines, smallest }: FittedTextProps) {
  const text = useRef<HTMLSpanElement>(null);
  // Not before the page is laid out: the texts of a dialog have no size until it is open.
  useEffect(() => {
    const fit = () => {
      const element = text.current;
      if (!element) return;
      element.style.fontSize = '';
      let size = parseFloat(getComputedStyle(element).fontSize);
      while (linesOf(element) > lines && size > smallest) element.style.fontSize = `${--size}px`;
    };
    fit();
    void document.fonts.ready.then(fit);
  }, [children, lines, smallest]);
  return (
    <span ref={text} style={{ display: 'block' }}>
      {children}
    </span>
  );
}
