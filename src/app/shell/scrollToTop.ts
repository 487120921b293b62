import { isStill } from '#design/motion/isStill.ts';
const GLIDE: KeyframeAnimationOptions = {
  duration: 500,
  easing: 'cubic-bezier(0.35, 0.91, 0.33, 0.97)',
};

/** Glides all that is scrolled down in an element back to its beginning, until the member touches it. */
export function scrollToTop(element: HTMLElement): void {
  const scrolled = [element, ...element.querySelectorAll<HTMLElement>('*')]
    .map((scroller) => ({ scroller, from: scroller.scrollTop }))
    .filter(({ from }) => from > 0);
  if (scrolled.length === 0) return;
  // An animation of nothing: it only tells how far the curve has come.
  const clock = element.animate([], isStill() ? 0 : GLIDE);
  const snapTo = (type: string): void => {
    for (const { scroller } of scrolled) scroller.style.scrollSnapType = type;
  };
  snapTo('none'); // else it would halt at the header of the page
  clock.finished.catch(() => {}).finally(() => snapTo(''));
  const step = (): void => {
    if (clock.playState === 'idle') return; // touched
    const progress = clock.effect?.getComputedTiming().progress ?? 1;
    for (const { scroller, from } of scrolled) scroller.scrollTop = from * (1 - progress);
    if (clock.playState === 'running') requestAnimationFrame(step);
  };
  element.addEventListener('pointerdown', () => clock.cancel(), { once: true });
  step();
}
