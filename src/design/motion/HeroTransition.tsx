import type { ReactNode } from 'react';
import { useContext, useLayoutEffect, useRef } from 'react';
import { PageContext } from '#navigation/pageLife.ts';

interface HeroTransitionProps {
  /** The same on both pages, and on each only once: the id of what is shown. */
  readonly tag: string;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

const FLIGHT = { duration: 280, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' };

/** What makes one element look as large as another, and stand in its place. */
function onto(place: Element, { left, top, width, height }: DOMRect): Keyframe {
  const to = place.getBoundingClientRect();
  return {
    transformOrigin: '0 0',
    transform: `translate(${to.left - left}px, ${to.top - top}px) scale(${to.width / width}, ${to.height / height})`,
  };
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
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    if (isStill || !page?.getAnimations().length) return;
    const others = Array.from(document.querySelectorAll(`[data-hero="${CSS.escape(tag)}"]`));
    const other = others.findLast((one) => !page.contains(one));
    const place = hero.getBoundingClientRect();
    if (!other || place.width === 0) return;
    const away = onto(other, place);
    hero.animate(isLeft ? [{ transformOrigin: '0 0' }, away] : [away, { transformOrigin: '0 0' }], {
      ...FLIGHT,
      fill: isLeft ? 'forwards' : 'none',
    });
  }, [tag, isLeft]);
  return (
    <div ref={element} data-hero={tag} className={className}>
      {children}
    </div>
  );
}
