import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import { ScreenName } from '#navigation/screenNames.ts';
import { screenNameOf, screenPropertiesOf } from '#navigation/screenViews.ts';
import type { Stack } from '#navigation/stack.ts';
import { pagesAbove, topPage } from '#navigation/stack.ts';
import { logAnalyticsEvent, logScreenView } from '#telemetry/analytics.ts';

/** Pages with statistics and achievements. They are reported as a separate event. */
const statsScreens: readonly (ScreenName | undefined)[] = [
  'progressOverTimeMovements',
  'progressOverTimeStrengthScore',
  'progressOverTimePrograms',
  'progressOverTimeVolume',
  'progressOverTimeWorkouts',
  'yearInReview',
  'monthlyReview',
  'achievementDetails',
  'streakDetails',
];

/**
 * Pages that report themselves, with details about their content, or that aren't reported at all.
 */
const silentScreens: readonly (ScreenName | undefined)[] = [
  'baselineSummary',
  'firstWorkoutSummary',
  'workoutSummary',
  'programSummary',
  'movementSummary',
  'details',
  'login',
  'publicProfile',
];

const titleOf = (stack: Stack): string | undefined => {
  const name = screenNameOf(stack);
  return name && ScreenName.write(name);
};

/** Reports a page that has just been opened. */
export function trackScreenView(stack: Stack, before: Stack): void {
  const [name, title] = [screenNameOf(stack), titleOf(stack)];
  if (title === undefined) return;
  logScreenView(title);
  if (statsScreens.includes(name)) {
    const stats = title.replaceAll('Progress Over Time: ', '');
    const fromWhere = titleOf(before);
    const properties = { stats, ...(fromWhere !== undefined && { fromWhere }) };
    logAnalyticsEvent('statsInteractionOccurred', properties);
  } else if (!silentScreens.includes(name)) {
    const properties = screenPropertiesOf(topPage(stack)!) ?? {};
    const known = Object.entries(properties).map(([key, value]) => [key, value ?? undefined]);
    logAnalyticsEvent('screenViewed', { screenTitle: title, ...Object.fromEntries(known) });
  }
}

/** Reports each page when it opens, but not when the member goes back to it. */
export function reportScreenViews(): void {
  const nowhere: Stack = { ...currentStack(), pages: [] };
  if (currentStack().pages.length > 0) trackScreenView(currentStack(), nowhere);
  subscribeToStack((stack, before) => {
    const top = topPage(stack);
    const known = [before.pages[0], ...pagesAbove(before)];
    if (!known.some((page) => page?.id === top?.id)) trackScreenView(stack, before);
  });
}
