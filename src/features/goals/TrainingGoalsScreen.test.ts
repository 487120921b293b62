/*
 * Checks the training goals page against the mock server: the retry after a failed load, the
 * switch from 8 weeks to 12 months, and the empty state of the interests. The last is tested both
 * for a member without goals of that kind and for one who picked "no interest".
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { loadMember } from '#features/profile/saveProfile.ts';
import { UserGoal } from '#models/catalogue/goals.ts';
import { change } from '#models/kernel/record.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { noInterestId } from './goalChoices.ts';

test('TrainingGoalsScreen can retry a failed load, and shows the last weeks or the last year', async () => {
  const app = await renderScreen(
    'trainingGoals',
    {},
    { as: 'active-member', prepare: (server) => server.fail(endpoints.goalMetrics, 400, Infinity) },
  );
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see(/Last 8 Weeks/);
  await app.tap('12 Months');
  await app.see(/Last 12 Months/);
  // Only the presence of a start week in the latest request counts, not its value.
  expect(app.server.requests(endpoints.metricScores).at(-1)!.query.has('startWeek')).toBe(true);
});

test('TrainingGoalsScreen lets a member without interests choose some', async () => {
  const app = await renderScreen('trainingGoals', {}, { as: 'new-member' });
  await app.see('Have another goal?');
  await app.tap('Interests');
  await app.tap('Choose Interests');
  await app.seePage('primaryGoal');
});

test('TrainingGoalsScreen treats the choice "no interest" like a missing choice', async () => {
  const prepare = ({ db }: MockServer) => {
    const member = db.members.get('active-member')!;
    // The placeholder id is stored like a real goal of tier 3, so the screen has to leave it out
    // itself.
    const goals = [UserGoal.make({ goalId: noInterestId, tier: 3 })];
    member.userInfo = change(member.userInfo, { goals });
  };
  const app = await renderScreen('trainingGoals', {}, { as: 'active-member', prepare });
  // Brings the changed goals into the store before the tab is opened.
  await loadMember();
  await app.tap('Interests');
  await app.see('Have more goals?');
});
