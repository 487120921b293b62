import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPatch, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { ChosenGoals } from './goalChoices.ts';
import { goalsByTier, noGoalId } from './goalChoices.ts';

export const loadGoalCatalogue = () => apiRequest(endpoints.trainingEffectGoals);

const FIVE_MINUTES = 300_000;

const ownGoals = () => {
  const { trainingEffectGoals: catalogue, secureStorage } = selectFromStore((state) => state);
  return goalsByTier(catalogue, secureStorage.userInfo);
};

const isSameSet = (ids: readonly string[], goals: readonly Goal[]): boolean =>
  ids.length === goals.length && goals.every(({ id }) => ids.includes(id));

const namesOf = (goals: readonly Goal[]): string | undefined =>
  goals.length === 0 ? undefined : `[${goals.map(({ name }) => name).join(', ')}]`;

/** Gives the member these goals. */
export async function saveGoals(chosen: ChosenGoals): Promise<void> {
  const params = { userId: selectFromStore(selectSignedInMemberId) ?? '' };
  const { primaryId, secondaryId } = chosen;
  const tertiaryIds = chosen.tertiaryIds.filter((id) => id !== noGoalId);
  const [primary, secondary, tertiary] = ownGoals();
  const isUnchanged =
    primary[0]?.id === primaryId &&
    secondary[0]?.id === secondaryId &&
    isSameSet(tertiaryIds, tertiary);
  if (isUnchanged) return;

  const entries = [
    { goalId: primaryId, tier: 1 },
    { goalId: secondaryId, tier: 2 },
    ...tertiaryIds.map((goalId) => ({ goalId, tier: 3 })),
  ];
  succeeded(await apiPatch(endpoints.user, { params, body: { goalId: primaryId } }));
  succeeded(await apiPut(endpoints.userGoals, { params, body: entries }));

  const since = new Date(Date.now() - FIVE_MINUTES).toUTCString();
  await Promise.all([
    apiRequest(endpoints.recentAchievements, { params, headers: { 'If-Modified-Since': since } }),
    apiRequest(endpoints.userInfo),
  ]);
  const [newPrimary, newSecondary, newTertiary] = ownGoals();
  logAnalyticsEvent('fitnessGoalSet', {
    fitnessGoal: newPrimary[0]?.name,
    previousFitnessGoal: primary[0]?.name,
    secondaryGoal: newSecondary[0]?.name,
    previousSecondaryGoal: secondary[0]?.name,
    tertiaryGoals: namesOf(newTertiary),
    previousTertiaryGoals: namesOf(tertiary),
  });
}
