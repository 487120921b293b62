import type { UserInfo } from '#models/account/userInfo.ts';
import type { Goal, TrainingEffectGoals } from '#models/catalogue/goals.ts';

/** Id of the option "None of the above". */
export const noGoalId = '00000000-0000-0000-0000-000000000000';

/** The id of the goal that the server stores if the member has no interests. */
export const noInterestId = '5e9da8b3-c6eb-4d72-b31b-ab942e3bf339';

export interface ChosenGoals {
  readonly primaryId: string;
  readonly secondaryId: string;
  readonly tertiaryIds: readonly string[];
}

const goalsAmong = (
  { goals = [] }: TrainingEffectGoals,
  ids: readonly (string | undefined)[] = [],
): readonly Goal[] => goals.filter(({ id }) => ids.includes(id));

const relationOf = ({ relations = [] }: TrainingEffectGoals, primaryId: string) =>
  relations.find(({ id }) => id === primaryId);

/** Returns the goals that the member can choose as the primary one. */
export const primaryOptions = (catalogue: TrainingEffectGoals): readonly Goal[] =>
  goalsAmong(
    catalogue,
    catalogue.relations?.map(({ id }) => id),
  );

export const secondaryOptions = (catalogue: TrainingEffectGoals, primaryId: string) =>
  goalsAmong(catalogue, relationOf(catalogue, primaryId)?.secondaryGoalIds);

/**
 * Returns the remaining secondary goals, followed by the tertiary ones. Leaves out all secondary
 * goals if the member has chosen none of them.
 */
export const tertiaryOptions = (
  catalogue: TrainingEffectGoals,
  primaryId: string,
  secondaryId: string,
): readonly Goal[] => [
  ...(secondaryId === noGoalId ? [] : secondaryOptions(catalogue, primaryId)).filter(
    ({ id }) => id !== secondaryId,
  ),
  ...goalsAmong(catalogue, relationOf(catalogue, primaryId)?.tertiaryGoalIds),
];

/** Selects or deselects a tertiary goal. "None of the above" replaces all others. */
export const withTapped = (chosen: readonly string[], id: string): readonly string[] => {
  if (chosen.includes(id)) return chosen.filter((one) => one !== id);
  return id === noGoalId ? [id] : [...chosen, id];
};

type GoalsByTier = readonly [
  primary: readonly Goal[],
  secondary: readonly Goal[],
  tertiary: readonly Goal[],
];

/**
 * Returns the member's primary, secondary and tertiary goals. Leaves out those that aren't in the
 * catalogue.
 */
export function goalsByTier(
  catalogue: TrainingEffectGoals | undefined,
  member: UserInfo | undefined,
): GoalsByTier {
  const ofTier = (tier: number) =>
    (member?.goals ?? [])
      .filter((one) => one.tier === tier)
      .flatMap(({ goalId }) => catalogue?.goals?.find(({ id }) => id === goalId) ?? []);
  return [ofTier(1), ofTier(2), ofTier(3)];
}
