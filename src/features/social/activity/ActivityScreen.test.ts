/*
 * Drives the activity tab through the rendered app and a fake server, for a member with a public
 * profile and one whose profile is hidden. The server faults are set up before the step that
 * triggers the requests.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('ActivityScreen shows friends and the member’s own workouts, even if details fail to load', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  // Both details keep failing for the whole test, so the lists have to appear without them.
  app.server.fail(endpoints.workoutSummary, 500, Infinity);
  app.server.fail(endpoints.reactionMetrics, 500, Infinity);
  openHomeTab('activity');
  await app.see(/completed a/);
  await app.tap('Only You');
  await app.see(/\d Min\)/);
  await app.dontSee('Find Friends');
});

test('ActivityScreen invites members with a hidden profile to share it before they see friends', async () => {
  const app = await renderScreen('app', {}, { as: 'guest-member' });
  openHomeTab('activity');
  await app.tap('Friends');
  await app.see(/completed a program workout/);
  await app.tap('Get started');
  // The flow value shows that the button of the feed's banner was used, since `CreateProfilePromo`
  // passes `start` instead.
  expect((await app.seePage('socialOnboarding')).values).toMatchObject({ flow: 'username' });
});

test('ActivityScreen reloads the feed after the member has followed a person, even if the response is lost', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  const loads = () => app.server.requests(endpoints.activityFeed).length;
  openHomeTab('activity');
  await app.see(/completed a/);
  // Counted after the first feed has appeared, so that only a further request can satisfy the last
  // check.
  const before = loads();
  app.server.hang(endpoints.userRelationshipStats, Infinity);
  goTo('publicProfile', { userId: 'kofi' });
  // The follow request gets no response, yet the feed has to count as stale. The reload happens
  // later, hence the polling.
  app.server.lose(endpoints.followings, 'post');
  await app.tap('Follow');
  await expect.poll(loads).toBeGreaterThan(before);
});
