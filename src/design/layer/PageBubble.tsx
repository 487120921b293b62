import type { MouseEvent, ReactNode } from 'react';
import { useLayoutEffect, useRef } from 'react';
import css from './PageBubble.module.css';

interface PageBubbleProps {
  /**
   * The element that the bubble explains, and above which it appears. Their common parent needs a
   * CSS `position`.
   */
  readonly anchor: Element;
  readonly label: string;
  /** Called when the member taps the bubble, but not one of its buttons. */
  readonly onClose: () => void;
  readonly children: ReactNode;
}

/**
 * Explains an element of the page in a bubble that is as wide as its parent. The bubble scrolls
 * with the page, which stays usable. For a series of explanations. Otherwise, use `openPopover`.
 */
export function PageBubble({ anchor, label, onClose, children }: PageBubbleProps) {
  const bubble = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { style, parentElement } = bubble.current!;
    const place = () => {
      const around = parentElement!.getBoundingClientRect();
      const { left, top, width } = anchor.getBoundingClientRect();
      style.bottom = `${around.bottom - top}px`;
      style.setProperty('--arrowAt', `${left + width / 2 - around.left}px`);
    };
    place();
    const observer = new ResizeObserver(place);
    observer.observe(parentElement!);
    return () => observer.disconnect();
  }, [anchor]);
  const tap = ({ target }: MouseEvent) => {
    if (!(target as Element).closest('button')) onClose();
  };
  return (
    <div ref={bubble} role="presentation" className={css.bubble} onClick={tap}>
      <section aria-live="polite" aria-label={label}>
        {children}
      </section>
    </div>
  );
}
