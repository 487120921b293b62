/*
 * Renders the current step and, after a change, the former one too, so that CSS can animate both.
 * The former step stays mounted but inert until the next change.
 */
import type { ReactNode } from 'react';
import { useRef, useState } from 'react';
import { focusOn } from '#design/focus/focusOn.ts';
import { useOnChange } from '#design/hooks/useEffectWhen.ts';
import { scrollParentOf } from '#design/screen/scrollParentOf.ts';
import css from './SlidingSteps.module.css';

interface SlidingStepsProps {
  readonly index: number;
  readonly children: (step: number) => ReactNode;
}

/** Shows one step of a page. The next step slides in from the right. */
export function SlidingSteps({ index, children }: SlidingStepsProps) {
  const [{ now, before }, setSteps] = useState({ now: index, before: index });
  // Setting state during render makes React start over with the new pair before it paints. Going
  // from 0 to 1 gives now 1 and before 0; returning gives now 0 and before 1, which adds the back
  // class.
  if (now !== index) setSteps({ now: index, before: now });
  const shown = useRef<HTMLDivElement>(null);
  useOnChange(index, () => {
    scrollParentOf(shown.current!).scrollTop = 0;
    // The tapped button leaves the page or isn't ready yet.
    focusOn(shown.current);
  });
  return (
    <div className={`${css.steps} ${now < before ? css.back : ''}`}>
      {[...new Set([before, now])].map((step) => (
        <div
          key={step}
          ref={step === now ? shown : undefined}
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
