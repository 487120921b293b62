import type { ReactNode } from 'react';
import { useContext, useLayoutEffect, useRef } from 'react';
import { PageContext } from '#navigation/pageLife.ts';
import css from './HeroTransition.module.css';
import { isStill } from './isStill.ts';

interface HeroTransitionProps {
  /** The same on both pages, and on each only once; without it, the picture stays where it is. */
  readonly tag: string | undefined;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/** In milliseconds. The new page begins to fade in, or the old one is gone, as the picture arrives. */
const THERE = { duration: 360, fading: { delay: 360, duration: 240 } };
const BACK = { duration: 280, fading: { delay: 200, duration: 80 } };

function frameOf(element: Element): Keyframe {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` };
}

/** A copy flies above both pages: the new one comes into sight only when it has arrived. */
function fly(from: HTMLElement, to: HTMLElement, { duration, fading }: typeof THERE): void {
  const copy = from.cloneNode(true) as HTMLElement;
  delete copy.dataset.hero;
  copy.className = css.flying!;
  document.body.append(copy);
  for (const begunAnew of copy.getAnimations({ subtree: true })) begunAnew.finish();
  const easing = 'cubic-bezier(0.4, 0, 0.2, 1)';
  copy.animate([frameOf(from), frameOf(to)], { duration, easing, fill: 'forwards' });
  const end = copy.animate({ opacity: [1, 0] }, { ...fading, fill: 'forwards' });
  end.onfinish = () => copy.remove();
}

/**
 * A picture that goes over from one page to the next, and back, while the page itself fades. It stands
 * where it belongs at once if it comes only after the page has, or under reduced motion.
 */
export function HeroTransition({ tag, className, children }: HeroTransitionProps) {
  const element = useRef<HTMLDivElement>(null);
  const { isLeft } = useContext(PageContext);
  useLayoutEffect(() => {
    const hero = element.current!;
    const page = hero.closest('[data-transition=fade]');
    if (tag === undefined || isStill() || !page?.getAnimations().length) return;
    const others = document.querySelectorAll<HTMLElement>(`[data-hero="${CSS.escape(tag)}"]`);
    const other = Array.from(others).findLast((one) => !page.contains(one));
    if (!other?.offsetWidth || !hero.offsetWidth) return;
    if (isLeft) fly(hero, other, BACK);
    else fly(other, hero, THERE);
  }, [tag, isLeft]);
  return (
    <div ref={element} data-hero={tag} className={className}>
      {children}
    </div>
  );
}
