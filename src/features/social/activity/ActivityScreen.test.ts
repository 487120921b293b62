import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

test('a member looks at their friends, then at themselves, whatever is known of their latest workout', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  app.cloud.fail(endpoints.workoutSummary, 500, Infinity);
  app.cloud.fail(endpoints.reactionMetrics, 500, Infinity);
  openHomeTab('activity');
  await app.see(/completed a/);
  await app.tap('Only You');
  await app.see(/\d Min\)/);
  await app.dontSee('Find Friends');
});

test('whoever hides their profile is invited to share it before they see friends', async () => {
  const app = await openScreen('app', {}, { as: 'guest-member' });
  openHomeTab('activity');
  await app.tap('Friends');
  await app.see(/completed a program workout/);
  await app.tap('Get started');
  expect((await app.seePage('socialOnboarding')).values).toMatchObject({ flow: 'username' });
});

test('the feed reloads after a follow, whatever number of friends the server tells', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  const loads = () => app.cloud.requests(endpoints.activityFeed).length;
  openHomeTab('activity');
  await app.see(/completed a/);
  const before = loads();
  app.cloud.hang(endpoints.userRelationshipStats, Infinity);
  goTo('publicProfile', { userId: 'kofi' });
  await app.tap('Follow');
  await expect.poll(loads).toBeGreaterThan(before);
});
