/*
 * Checks the choice of goals and its summary in the rendered app against a mock server: a save
 * that fails once, a load that is retried, going back during a save, and the link to workouts. The
 * tests tap and read visible texts, and look at recorded requests where the screen doesn't show
 * the effect.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { exploreRequests } from '#features/browse/openExplore.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { noGoalId } from './goalChoices.ts';

test('PrimaryGoalScreen saves the chosen goals, reports a failure, and closes with its summary', async () => {
  const app = await renderScreen('primaryGoal', {}, { as: 'new-member' });
  await app.tap(/^Build Muscle/);
  await app.tap('Continue');
  await app.tap(/^None of the above/);
  await app.tap('Continue');
  await app.tap(/^Move Better/);
  await app.tap(/^Relieve Stress/);
  await app.see('2 of 2 Selected');
  expect(await app.see(/^None of the above/)).toBeTruthy();

  // The failure applies to a single PUT: the first Done reports the error, and the second succeeds
  // with the choice still in place.
  app.server.fail(endpoints.userGoals, 400, 1, 'put');
  await app.tap('Done');
  await app.see('Could not update goals');
  await app.tap('Done');
  await app.seePage('goalSummary');
  await app.see('No Selection');
  await app.see('Move Better, Relieve Stress');
  const sent = app.server.requests(endpoints.userGoals).at(-1)!.body as readonly {
    goalId: string;
  }[];
  // The secondary goal comes second in the body. "None of the above" is sent under its own id
  // instead of being left out.
  expect(sent.map(({ goalId }) => goalId)[1]).toBe(noGoalId);

  // Closing removes both goal pages at once, so the page below them appears.
  await app.tap('Close');
  await app.seePage('notFound');
});

test('PrimaryGoalScreen can retry a failed load, and goes back step by step', async () => {
  const app = await renderScreen(
    'primaryGoal',
    {},
    {
      as: 'active-member',
      // Infinity keeps the load failing until the reset below, however often it is requested.
      prepare: (server) => server.fail(endpoints.trainingEffectGoals, 400, Infinity),
    },
  );
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('What is your overall fitness goal?');
  // No option needs a tap here, since the saved goals of this member already answer the step.
  await app.tap('Continue');
  await app.see('What result is most important to you?');
  app.back();
  await app.see('What is your overall fitness goal?');
});

test('PrimaryGoalScreen doesn’t open the summary if the member goes back during the save', async () => {
  const app = await renderScreen('primaryGoal', {}, { as: 'active-member' });
  await app.tap('Continue');
  await app.tap(/^None of the above/);
  await app.tap('Continue');
  app.server.slow(endpoints.userGoals, 300, 1, 'put');
  await app.tap('Done');
  // The member must go back while the save is running, so the test waits until the request has
  // arrived.
  await expect.poll(() => app.server.requests(endpoints.userGoals, 'put')).toHaveLength(1);
  act(app.back);
  // Waits for a later request before looking at the page. An immediate check would pass even if
  // the summary opened afterwards.
  await expect.poll(() => app.server.requests(endpoints.goalMetrics)).toHaveLength(1);
  await app.control('Done');
  expect((await app.seePage('primaryGoal')).name).toBe('primaryGoal');
});

test('GoalSummaryScreen opens workouts for the first two goals', async () => {
  const put = vi.spyOn(exploreRequests, 'put');
  const app = await renderScreen('goalSummary', {}, { as: 'active-member' });
  await app.see('Get Stronger');
  await app.tap('Explore Workouts');
  const [first, second] = selectFromStore(selectSignedInMember)!.goals!;
  expect(put).toHaveBeenCalledWith({
    section: 'workout',
    filterIds: [`goal-${first!.goalId}`, `goal-${second!.goalId}`],
  });
});
