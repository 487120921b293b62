import type { UserInfo } from '#models/account/userInfo.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { TrainingEffectGoals } from '#models/catalogue/goals.ts';
import type { ChosenGoals } from './goalChoices.ts';
import { noGoalId, primaryOptions, secondaryOptions, tertiaryOptions } from './goalChoices.ts';

/**
 * The goals that the member has selected on this page. Those that are undefined keep their saved
 * values.
 */
export type GoalDraft = { readonly [Name in keyof ChosenGoals]?: ChosenGoals[Name] | undefined };

interface GoalStep {
  readonly options: readonly Goal[];
  readonly chosen: readonly string[];
}

/** Returns a step with its selected goals. Those that are no longer offered are deselected. */
const stepWith = (options: readonly Goal[], ids: readonly (string | undefined)[]): GoalStep => ({
  options,
  chosen: ids.filter(
    (id): id is string => id === noGoalId || options.some((option) => option.id === id),
  ),
});

/**
 * Returns the options and the selected goals of the three steps. A change in one step clears the
 * following ones.
 */
export function goalSteps(
  catalogue: TrainingEffectGoals = TrainingEffectGoals.make({}),
  member: UserInfo | undefined,
  { primaryId, secondaryId, tertiaryIds }: GoalDraft,
): readonly [GoalStep, GoalStep, GoalStep] {
  const ownOf = (tier: number) => (member?.goals ?? []).filter((one) => one.tier === tier);
  // Some members have no list of goals, but only the id of the primary one.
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
