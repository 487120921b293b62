import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import type { PageName } from '#navigation/pages.ts';
import { screenTitleOf } from '#navigation/screenNames.ts';
import { screenNameOf, screenPropertiesOf } from '#navigation/screenViews.ts';
import type { Stack } from '#navigation/stack.ts';
import { pagesAbove, topPage } from '#navigation/stack.ts';
import { logAnalyticsEvent, logScreenView } from '#telemetry/analytics.ts';

/** Pages with statistics and achievements. They are reported as a separate event. */
const statsScreens: readonly (PageName | undefined)[] = [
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
const silentScreens: readonly (PageName | undefined)[] = [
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
  return name && screenTitleOf(name);
};

/** Reports a page that has just been opened. */
export function trackScreenView(stack: Stack, previous: Stack): void {
  const [name, title] = [screenNameOf(stack), titleOf(stack)];
  if (title === undefined) return;
  logScreenView(title);
  if (statsScreens.includes(name)) {
    const stats = title.replaceAll('Progress Over Time: ', '');
    const fromWhere = titleOf(previous);
    const properties = { stats, ...(fromWhere !== undefined && { fromWhere }) };
    logAnalyticsEvent('statsInteractionOccurred', properties);
  } else if (!silentScreens.includes(name)) {
    const properties = screenPropertiesOf(topPage(stack)!) ?? {};
    const definedProperties = Object.entries(properties).map(([key, value]) => [
      key,
      value ?? undefined,
    ]);
    logAnalyticsEvent('screenViewed', {
      screenTitle: title,
      ...Object.fromEntries(definedProperties),
    });
  }
}

/** Reports each page when it opens, but not when the member goes back to it. */
export function reportScreenViews(): void {
  const emptyStack: Stack = { ...currentStack(), pages: [] };
  if (currentStack().pages.length > 0) trackScreenView(currentStack(), emptyStack);
  subscribeToStack((stack, previous) => {
    const top = topPage(stack);
    const previousPages = [previous.pages[0], ...pagesAbove(previous)];
    if (!previousPages.some((page) => page?.id === top?.id)) trackScreenView(stack, previous);
  });
}
