import type { ReactNode } from 'react';
import { useEffect, useRef, useState } from 'react';
import { scrollerAround } from '#design/screen/scrollerAround.ts';
import css from './SlidingSteps.module.css';

interface SlidingStepsProps {
  readonly at: number;
  readonly children: (step: number) => ReactNode;
}

/** The steps of a page: the next comes from the right while the last one leaves to the left. */
export function SlidingSteps({ at, children }: SlidingStepsProps) {
  const [{ now, before }, setPlace] = useState({ now: at, before: at });
  if (now !== at) setPlace({ now: at, before: now });
  const steps = useRef<HTMLDivElement>(null);
  const shown = useRef(at);
  useEffect(() => {
    if (shown.current === at) return;
    shown.current = at;
    scrollerAround(steps.current!).scrollTop = 0;
    // What was tapped leaves, or can't be tapped yet.
    steps
      .current!.querySelector<HTMLElement>(':scope > :not([inert])')!
      .focus({ preventScroll: true });
  }, [at]);
  return (
    <div ref={steps} className={`${css.steps} ${now < before ? css.back : ''}`}>
      {[...new Set([before, now])].map((step) => (
        <div
          key={step}
          inert={step !== now}
          tabIndex={-1}
          className={step === now ? (now === before ? '' : css.entering) : css.leaving}
        >
          {children(step)}
        </div>
      ))}
    </div>
  );
}
