import type { UserInfo } from '#models/account/userInfo.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { TrainingEffectGoals } from '#models/catalogue/goals.ts';
import type { ChosenGoals } from './goalChoices.ts';
import { noGoalId, primaryOptions, secondaryOptions, tertiaryOptions } from './goalChoices.ts';

/** What the member has tapped so far; the rest is as they have it already. */
export type GoalDraft = { readonly [Name in keyof ChosenGoals]?: ChosenGoals[Name] | undefined };

interface GoalStep {
  readonly options: readonly Goal[];
  readonly chosen: readonly string[];
}

/** A goal that is offered no more is chosen no more. */
const stepWith = (options: readonly Goal[], ids: readonly (string | undefined)[]): GoalStep => ({
  options,
  chosen: ids.filter(
    (id): id is string => id === noGoalId || options.some((option) => option.id === id),
  ),
});

/**
 * What each of the three steps offers, and what is chosen there. Whoever changes a goal chooses those
 * that follow it anew.
 */
export function goalSteps(
  catalogue: TrainingEffectGoals = TrainingEffectGoals.make({}),
  member: UserInfo | undefined,
  { primaryId, secondaryId, tertiaryIds }: GoalDraft,
): readonly [GoalStep, GoalStep, GoalStep] {
  const ownOf = (tier: number) => (member?.goals ?? []).filter((one) => one.tier === tier);
  // Some records tell only the first goal, in a field of its own.
  const firstId = ownOf(1)[0]?.goalId ?? member?.goalId;
  const [second] = ownOf(2);

  const primary = stepWith(primaryOptions(catalogue), [primaryId ?? firstId]);
  const [chosenFirst = ''] = primary.chosen;
  const hasFirst = chosenFirst === firstId;

  const secondary = stepWith(secondaryOptions(catalogue, chosenFirst), [
    secondaryId ?? (hasFirst ? second?.goalId : undefined),
  ]);
  const [chosenSecond = ''] = secondary.chosen;
  const hasBoth = hasFirst && chosenSecond === second?.goalId;

  const own = hasBoth ? ownOf(3).map(({ goalId }) => goalId) : [];
  const options = tertiaryOptions(catalogue, chosenFirst, chosenSecond);
  return [primary, secondary, stepWith(options, tertiaryIds ?? own)];
}
