import { useEffect, useRef } from 'react';
import css from './PageScaffold.module.css';

interface LeavingPartProps {
  readonly onGone: (isGone: boolean) => void;
}

/** An unseen part of a page, which tells whether it has scrolled away. */
export function LeavingPart({ onGone }: LeavingPartProps) {
  const part = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const observer = new IntersectionObserver(
      (changes) => onGone(!changes.at(-1)!.isIntersecting),
      { root: part.current!.closest('main') },
    );
    observer.observe(part.current!);
    return () => observer.disconnect();
  }, [onGone]);
  return <div ref={part} className={css.leavingPart} />;
}
