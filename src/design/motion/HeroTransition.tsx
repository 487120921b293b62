import type { ReactNode } from 'react';
import { useContext, useLayoutEffect, useRef } from 'react';
import { PageContext } from '#navigation/pageContext.ts';
import css from './HeroTransition.module.css';
import { prefersReducedMotion } from './reducedMotion.ts';

interface HeroTransitionProps {
  /**
   * Id that connects the elements of both pages. Unique on each page. Undefined disables the
   * transition.
   */
  readonly tag: string | undefined;
  readonly className?: string | undefined;
  readonly children: ReactNode;
}

/**
 * Durations in milliseconds. The copy fades out when the new page begins to fade in, or when the
 * old one has disappeared.
 */
const OPENING = { duration: 360, fading: { delay: 360, duration: 240 } };
const CLOSING = { duration: 280, fading: { delay: 200, duration: 80 } };

function frameOf(element: Element): Keyframe {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` };
}

/** True if the member has scrolled past most of the image at the top of the page. */
const isScrolledAway = (hero: HTMLElement): boolean =>
  (hero.closest('main')?.scrollTop ?? 0) > hero.offsetHeight / 2;

/**
 * Moves a copy of the image above both pages, and returns it. The image on the new page appears
 * when the copy has arrived.
 */
function animate(
  from: HTMLElement,
  to: HTMLElement,
  { duration, fading }: typeof OPENING,
): HTMLElement {
  const copy = from.cloneNode(true) as HTMLElement;
  delete copy.dataset.hero;
  copy.className = css.flying!;
  document.body.append(copy);
  for (const restarted of copy.getAnimations({ subtree: true })) restarted.finish();
  const easing = 'cubic-bezier(0.4, 0, 0.2, 1)';
  copy.animate([frameOf(from), frameOf(to)], { duration, easing, fill: 'forwards' });
  const end = copy.animate({ opacity: [1, 0] }, { ...fading, fill: 'forwards' });
  end.onfinish = () => copy.remove();
  return copy;
}

/**
 * An image that moves from one page to the next and back, while the page fades. It isn't animated
 * if it renders after the transition, or with reduced motion.
 */
export function HeroTransition({ tag, className, children }: HeroTransitionProps) {
  const element = useRef<HTMLDivElement>(null);
  const arriving = useRef<HTMLElement>(undefined);
  const { isClosing } = useContext(PageContext);
  useLayoutEffect(() => {
    const hero = element.current!;
    const page = hero.closest('[data-transition=fade]');
    if (tag === undefined || prefersReducedMotion() || !page?.getAnimations().length) return;
    const others = document.querySelectorAll<HTMLElement>(`[data-hero="${CSS.escape(tag)}"]`);
    const other = Array.from(others).findLast((one) => !page.contains(one));
    if (!other?.offsetWidth || !hero.offsetWidth) return;
    // If the member goes back early, the copy returns from where it is.
    const copy = arriving.current;
    if (!isClosing) arriving.current = animate(other, hero, OPENING);
    else if (!isScrolledAway(hero)) animate(copy?.isConnected ? copy : hero, other, CLOSING);
    copy?.remove();
  }, [tag, isClosing]);
  return (
    <div ref={element} data-hero={tag} className={className}>
      {children}
    </div>
  );
}
