import { prefersReducedMotion } from '#design/motion/reducedMotion.ts';
const SCROLL_TIMING: KeyframeAnimationOptions = {
  duration: 500,
  easing: 'cubic-bezier(0.35, 0.91, 0.33, 0.97)',
};

/**
 * Smoothly scrolls everything in an element to the top. Stops when the member touches the element.
 */
export function scrollToTop(element: HTMLElement): void {
  const scrolled = [element, ...element.querySelectorAll<HTMLElement>('*')]
    .map((scroller) => ({ scroller, from: scroller.scrollTop }))
    .filter(({ from }) => from > 0);
  if (scrolled.length === 0) return;
  // The animation changes no styles. It only provides the progress along the easing curve.
  const animation = element.animate([], prefersReducedMotion() ? 0 : SCROLL_TIMING);
  const snapTo = (type: string): void => {
    for (const { scroller } of scrolled) scroller.style.scrollSnapType = type;
  };
  snapTo('none'); // otherwise, the page would snap to its header and stop
  animation.finished.catch(() => {}).finally(() => snapTo(''));
  const step = (): void => {
    if (animation.playState === 'idle') return; // canceled by a touch
    const progress = animation.effect?.getComputedTiming().progress ?? 1;
    for (const { scroller, from } of scrolled) scroller.scrollTop = from * (1 - progress);
    if (animation.playState === 'running') requestAnimationFrame(step);
  };
  element.addEventListener('pointerdown', () => animation.cancel(), { once: true });
  step();
}
