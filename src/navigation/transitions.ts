import type { Page } from './pages.ts';
import { routeOf } from './pages.ts';
import type { PageArguments } from './route.ts';
import type { RouteName, routes } from './routes.ts';

/** How a page comes over the one below; it leaves the same way. */
export type Transition = 'slide' | 'rise' | 'fade' | 'quickFade';

type FadeTable = {
  readonly [Name in RouteName]?: (page: PageArguments<(typeof routes)[Name]>) => unknown;
};

/** The pages that fade in, most of them because a picture of the page below goes over to them. */
const fadesIn: FadeTable = {
  workoutDetails: ({ extra, fromDynamicLink }) => extra?.hasHeroTag && !fromDynamicLink,
  customWorkoutSharingRecord: ({ extra }) => extra?.hasHeroTag,
  programDetails: ({ extra }) => extra?.hasHeroTag,
  detailsWorkouts: ({ extra }) => extra?.hasHeroTag,
  workoutSummary: ({ extra }) => extra?.fadeIn,
  programSummary: ({ animationRequired }) => animationRequired,
};

/** Whether the page is a step aside, closed rather than gone back from. */
export function isFullScreen(page: Page): boolean {
  const { fullScreenDialog, animationRequired } = page.values;
  if (animationRequired === true) return true; // the summary of a program that has just ended
  return (fullScreenDialog ?? routeOf(page).fullScreen) === true;
}

export function transitionOf(page: Page): Transition {
  if (page.name === 'mediaAssetFocus') return 'quickFade';
  if (fadesIn[page.name]?.(page.values as never)) return 'fade';
  return isFullScreen(page) ? 'rise' : 'slide';
}
