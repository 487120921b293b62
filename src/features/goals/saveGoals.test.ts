/*
 * Runs saveGoals against the mock server, with a new member signed in and the catalogue loaded
 * before each test. The tests make single requests fail and then look at the recorded request
 * bodies, the store and the logged events. Together they fix the order of the two writes and what
 * counts as an unchanged selection.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { selectFromStore } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { noGoalId, primaryOptions, secondaryOptions, tertiaryOptions } from './goalChoices.ts';
import { loadGoalCatalogue, saveGoals } from './saveGoals.ts';

const server = createMockServer();
const sent = () => server.requests(endpoints.userGoals).map(({ body }) => body);

// The order matters: fetch has to be replaced before the sign-in, which sends requests itself.
beforeEach(async () => {
  server.reset();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('new-member@wexal.test', 'wexal-sample');
  await loadGoalCatalogue();
});

/** Returns the first option of each step. */
function firstGoals(secondaryId?: string) {
  // Reads the catalogue that beforeEach has loaded, so this can only be called inside a test.
  const catalogue = selectFromStore((state) => state.trainingEffectGoals)!;
  const primaryId = primaryOptions(catalogue)[0]!.id;
  const second = secondaryId ?? secondaryOptions(catalogue, primaryId)[0]!.id;
  const tertiaryIds = tertiaryOptions(catalogue, primaryId, second).map(({ id }) => id);
  return { primaryId, secondaryId: second, tertiaryIds };
}

test('saveGoals saves the goals once, and stops if the first request fails', async () => {
  const goals = firstGoals();
  server.fail(endpoints.user, 400, 1, 'patch');
  await expect(saveGoals(goals)).rejects.toThrow('400');
  expect(sent()).toEqual([]);
  await saveGoals(goals);
  // Reversing the tertiary goals doesn't count as a change, so this call sends nothing and the
  // total stays at one.
  await saveGoals({ ...goals, tertiaryIds: goals.tertiaryIds.toReversed() });
  expect(sent()).toHaveLength(1);
});

test('saveGoals can restore the old goals if only the first request succeeded', async () => {
  const goals = firstGoals();
  await saveGoals(goals);
  const catalogue = selectFromStore((state) => state.trainingEffectGoals)!;
  server.fail(endpoints.userGoals, 400, 1, 'put');
  const other = primaryOptions(catalogue)[1]!.id;
  await expect(saveGoals({ ...goals, primaryId: other })).rejects.toThrow('400');
  // Reloads the member, whose primary id is now the new one while the list still holds the old
  // goals. Comparing the lists alone would make the next save look unnecessary.
  await apiRequest(endpoints.userInfo);
  await saveGoals(goals);
  expect(server.requests(endpoints.user, 'patch').at(-1)!.body).toEqual({
    goalId: goals.primaryId,
  });
});

test('saveGoals logs the new goals', async () => {
  const events: unknown[] = [];
  trackedEvents.open(({ properties }) => events.push(properties));
  await saveGoals({ ...firstGoals(noGoalId), tertiaryIds: [noGoalId] });
  // toEqual ignores properties that are undefined. The event therefore has no previous goals, and
  // no tertiary ones, since "None of the above" is filtered out there.
  expect(events.at(-1)).toEqual({
    fitnessGoal: 'Get Stronger',
    secondaryGoal: 'None of the above',
  });
});

test('saveGoals updates the store even if the member can’t be reloaded', async () => {
  const goals = firstGoals();
  // Fails often enough to cover repeated attempts, so the new goals can't come from a reloaded
  // member.
  server.fail(endpoints.userInfo, 400, 9);
  await saveGoals(goals);
  const { userInfo } = selectFromStore((state) => state.secureStorage);
  expect(userInfo?.goals?.map(({ goalId }) => goalId)).toEqual([
    goals.primaryId,
    goals.secondaryId,
    ...goals.tertiaryIds,
  ]);
});

test('tertiaryOptions leaves out the secondary goals if the member has chosen none of them', () => {
  const { secondaryId, tertiaryIds } = firstGoals();
  const without = firstGoals(noGoalId).tertiaryIds;
  expect(tertiaryIds).not.toContain(secondaryId);
  expect(without.length).toBeLessThan(tertiaryIds.length);
});
