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
  useEffect(() => {
    scrollerAround(steps.current!).scrollTop = 0;
  }, [at]);
  return (
    <div ref={steps} className={`${css.steps} ${now < before ? css.back : ''}`}>
      {[...new Set([before, now])].map((step) => (
        <div
          key={step}
          inert={step !== now}
          className={step === now ? (now === before ? '' : css.entering) : css.leaving}
        >
          {children(step)}
        </div>
      ))}
    </div>
  );
}
