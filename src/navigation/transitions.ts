import type { Page } from './pages.ts';

/** The animation with which a page appears above another one. It closes with the same animation. */
export type Transition = 'slide' | 'rise' | 'fade' | 'quickFade' | 'grow';

/** True if the page has a close button instead of a back button. */
export function isFullScreen({ values, route }: Page): boolean {
  const { fullScreenDialog, animationRequired } = values;
  if (animationRequired === true) return true; // set for the summary of a program that has just ended
  return (fullScreenDialog ?? route.fullScreen) === true;
}

export function transitionOf(page: Page): Transition {
  const { transition, fadesIn } = page.route;
  if (transition) return transition;
  if (fadesIn?.(page.values as never)) return 'fade';
  return isFullScreen(page) ? 'rise' : 'slide';
}
