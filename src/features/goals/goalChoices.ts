import type { UserInfo } from '#models/account/userInfo.ts';
import type { Goal, TrainingEffectGoals } from '#models/catalogue/goals.ts';

/** Stands for the choice of no goal. */
export const noGoalId = '00000000-0000-0000-0000-000000000000';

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

/** What a member can aim at first of all. */
export const primaryOptions = (catalogue: TrainingEffectGoals): readonly Goal[] =>
  goalsAmong(
    catalogue,
    catalogue.relations?.map(({ id }) => id),
  );

export const secondaryOptions = (catalogue: TrainingEffectGoals, primaryId: string) =>
  goalsAmong(catalogue, relationOf(catalogue, primaryId)?.secondaryGoalIds);

/** The second goals that were not chosen, then the third. Whoever wants no second goal gets none of those. */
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

/** The goals after a tap on one of the third: no goal excludes all others. */
export const withTapped = (chosen: readonly string[], id: string): readonly string[] => {
  if (chosen.includes(id)) return chosen.filter((one) => one !== id);
  return id === noGoalId ? [id] : [...chosen, id];
};

/** The member's goals of a tier, as far as the catalogue knows them. */
export function goalsOfTier(
  catalogue: TrainingEffectGoals | undefined,
  member: UserInfo | undefined,
  tier: 1 | 2 | 3,
): readonly Goal[] {
  const ids = (member?.goals ?? []).filter((one) => one.tier === tier).map((one) => one.goalId);
  return ids.flatMap((id) => catalogue?.goals?.find((goal) => goal.id === id) ?? []);
}
