/*
 * Checks when the review prompt is due, and that two engagements at the same time open it once.
 * The first test feeds the plain check with values around its limits. The second goes through the
 * dialogs and compares the analytics events they leave behind.
 */
import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { minutes, now, plus } from '#models/kernel/dateTime.ts';
import { storeActions } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { isReviewDue, recordPositiveEngagement } from './recordPositiveEngagement.ts';

/**
 * Adds a negative number of minutes to go back in time: 61 days are -87,840 minutes.
 */
const daysAgo = (days: number) => plus(now(), minutes(-days * 24 * 60));

// The rows lie just beside the limits: 7 engagements, 60 days since sign-up and 30 days since the
// last prompt.
test.each([
  { joined: 61, count: 7, isDue: true },
  { joined: 61, count: 6, isDue: false },
  { joined: 59, count: 7, isDue: false },
  { joined: undefined, count: 9, isDue: false },
  { joined: 99, asked: 29, count: 9, isDue: false },
  { joined: 99, asked: 31, count: 9, isDue: true },
])(
  'isReviewDue $joined days after sign-up, $asked days after the last prompt, with $count engagements',
  ({ joined, asked, count, isDue }) => {
    const userInfo = joined && { createdAt: daysAgo(joined) };
    const leaveFeedbackPopUpLastSeenDate = asked && daysAgo(asked);
    const state = { secureStorage: { userInfo }, leaveFeedbackPopUpLastSeenDate };
    expect(isReviewDue(state as unknown as AppState, count, now())).toBe(isDue);
  },
);

test('recordPositiveEngagement shows one prompt for two simultaneous engagements, and sends the feedback', async () => {
  const app = await renderScreen('referWexal', {}, { as: 'veteran-member' });
  const events: string[] = [];
  trackedEvents.open(({ event }) => typeof event === 'string' && events.push(event));
  // Six are stored already, so the next engagement is the seventh and makes the prompt due.
  storeActions().keepPositiveEngagements(Array(6).fill('workoutShared'));
  void recordPositiveEngagement('programShared');
  // Arrives while the first call is still waiting to ask, so it must not open a second prompt.
  void recordPositiveEngagement('workoutShared');
  await app.see('Enjoying the app?');
  await app.tap('Not really');
  await app.see('Share Feedback');
  await app.user.keyboard('A rowing machine');
  await app.tap('submit');
  await app.see('Demo with a Friend');
  const asked = events.filter((name) => name.startsWith('inApp'));
  expect(asked).toEqual([
    'inAppReviewSoftNudgeDialogViewed',
    'inAppFeedbackSubmitted',
    'inAppReviewRequested',
  ]);
});
