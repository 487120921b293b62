/*
 * Combines the signed-in member with the goal catalogue to give a summary of the chosen goals. The
 * hook starts loading the catalogue itself, and goalsByTier gives three empty lists as long as the
 * store has none.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { goalsTexts } from '#l10n/goals.ts';
import type { Goal } from '#models/catalogue/goals.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { goalsByTier, noInterestId } from './goalChoices.ts';
import { loadGoalCatalogue } from './saveGoals.ts';

interface GoalSection {
  readonly header: string;
  /** The names of the goals, or a text if there are none. */
  readonly names: readonly string[];
}

const { primaryGoalHeader, secondaryGoalHeader, tertiaryGoalHeader, noSelection } = goalsTexts;

const sectionOf = (header: string, goals: readonly Goal[]): GoalSection => ({
  header,
  names: goals.length > 0 ? goals.map(({ name }) => name) : [noSelection],
});

/** Returns the member's goals, and their names for a summary. */
export function useOwnGoals() {
  useLoad(loadGoalCatalogue);
  const member = useFromStore(selectSignedInMember);
  const catalogue = useFromStore((state) => state.trainingEffectGoals);
  const [primary, secondary, tertiary] = goalsByTier(catalogue, member);
  // Without a primary goal, its section is missing entirely, while the other two remain and show
  // the text for no selection. The id for "no interests" is removed first, so that a member with
  // only this entry sees that text too.
  const sections = [
    ...(primary.length > 0 ? [sectionOf(primaryGoalHeader, primary)] : []),
    sectionOf(secondaryGoalHeader, secondary),
    sectionOf(
      tertiaryGoalHeader,
      tertiary.filter(({ id }) => id !== noInterestId),
    ),
  ];
  return { primary, secondary, sections };
}
