/*
 * Loads the goal catalogue and saves a member's choice of goals. saveGoals compares the choice
 * with the member in the store and returns early if nothing differs. Otherwise it sends the
 * primary id, then the whole list, reloads what depends on them, and logs the new goals next to
 * the previous ones.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPatch, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { goalsTexts } from '#l10n/goals.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { ChosenGoals } from './goalChoices.ts';
import { goalsByTier, noGoalId } from './goalChoices.ts';

export const loadGoalCatalogue = () => apiRequest(endpoints.trainingEffectGoals);

const FIVE_MINUTES_MS = 300_000;

/**
 * Ignores the order. Equal lengths and one direction of inclusion are enough as long as no id
 * occurs twice.
 */
const isSameSet = (ids: readonly string[], goals: readonly Goal[]): boolean =>
  ids.length === goals.length && goals.every(({ id }) => ids.includes(id));

/**
 * Turns the names A and B into "[A, B]". An empty list gives undefined rather than "[]".
 */
const listOf = (names: readonly (string | undefined)[]): string | undefined =>
  names.length === 0 ? undefined : `[${names.join(', ')}]`;

/** Saves the member's goals. */
export async function saveGoals(chosen: ChosenGoals): Promise<void> {
  const { trainingEffectGoals: catalogue, secureStorage } = selectFromStore((state) => state);
  const { userInfo: member } = secureStorage;
  const params = { userId: member?.id ?? '' };
  const { primaryId, secondaryId } = chosen;
  const tertiaryIds = chosen.tertiaryIds.filter((id) => id !== noGoalId);
  // Taken before the requests, because the event at the end needs the goals from before the save.
  const [primary, secondary, tertiary] = goalsByTier(catalogue, member);
  const isUnchanged =
    // False if only the first request of the last save succeeded.
    member?.goalId === primaryId &&
    primary[0]?.id === primaryId &&
    secondary[0]?.id === secondaryId &&
    isSameSet(tertiaryIds, tertiary);
  if (isUnchanged) return;

  const entries = [
    { goalId: primaryId, tier: 1 },
    { goalId: secondaryId, tier: 2 },
    ...tertiaryIds.map((goalId) => ({ goalId, tier: 3 })),
  ];
  // The requests run one after the other, so a failure here leaves the saved list untouched. If
  // only the second one fails, the primary id no longer matches the list, which the check above
  // detects on the next attempt.
  assertSuccess(await apiPatch(endpoints.user, { params, body: { goalId: primaryId } }));
  assertSuccess(await apiPut(endpoints.userGoals, { params, body: entries }));

  const since = new Date(Date.now() - FIVE_MINUTES_MS).toUTCString();
  // These responses aren't passed to assertSuccess: the goals are already saved, so an error
  // status here doesn't reject the save.
  await Promise.all([
    apiRequest(endpoints.recentAchievements, { params, headers: { 'If-Modified-Since': since } }),
    apiRequest(endpoints.userInfo),
  ]);
  const nameOf = (goalId?: string) =>
    goalId === noGoalId
      ? goalsTexts.noneOfTheAbove
      : catalogue?.goals?.find(({ id }) => id === goalId)?.name;
  logAnalyticsEvent('fitnessGoalSet', {
    fitnessGoal: nameOf(primaryId),
    previousFitnessGoal: primary[0]?.name ?? nameOf(member?.goalId),
    secondaryGoal: nameOf(secondaryId),
    previousSecondaryGoal: secondary[0]?.name,
    tertiaryGoals: listOf(tertiaryIds.map(nameOf)),
    previousTertiaryGoals: listOf(tertiary.map(({ name }) => name)),
  });
}
