import type { Page } from './pages.ts';

/** How a page comes over the one below; it leaves the same way. */
export type Transition = 'slide' | 'rise' | 'fade' | 'quickFade' | 'grow';

/** Whether the page is a step aside, closed rather than gone back from. */
export function isFullScreen({ values, route }: Page): boolean {
  const { fullScreenDialog, animationRequired } = values;
  if (animationRequired === true) return true; // the summary of a program that has just ended
  return (fullScreenDialog ?? route.fullScreen) === true;
}

export function transitionOf(page: Page): Transition {
  const { transition, fadesIn } = page.route;
  if (transition) return transition;
  if (fadesIn?.(page.values as never)) return 'fade';
  return isFullScreen(page) ? 'rise' : 'slide';
}
