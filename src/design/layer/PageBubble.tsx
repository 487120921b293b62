import type { MouseEvent, ReactNode } from 'react';
import { useLayoutEffect, useRef } from 'react';
import css from './PageBubble.module.css';

interface PageBubbleProps {
  /** Stands below it, somewhere in its parent, which has a `position`. */
  readonly anchor: Element;
  readonly label: string;
  /** The member has tapped it, and no button in it. */
  readonly onClose: () => void;
  readonly children: ReactNode;
}

/**
 * Tells more of an element of the page, as wide as what holds both. It is a part of the page, which scrolls
 * and can be used as before: for what the member goes through one by one. Else there is `openPopover`.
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
