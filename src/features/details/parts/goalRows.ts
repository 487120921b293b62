import { noInterestId } from '#features/goals/goalChoices.ts';
import type { ContentTrainingEffectGoal, Goal, UserGoal } from '#models/catalogue/goals.ts';

/** The ids of the member's goals that are still available. */
export interface MemberGoals {
  readonly focusArea: string | undefined;
  readonly interests: ReadonlySet<string>;
}

export function memberGoals(
  chosen: readonly UserGoal[] = [],
  offered: readonly Goal[] = [],
): MemberGoals {
  const known = new Set(offered.map(({ id }) => id));
  const ofTier = (number: number) =>
    chosen.flatMap(({ tier, goalId = '' }) => (tier === number && known.has(goalId) ? goalId : []));
  return {
    focusArea: ofTier(2)[0],
    interests: new Set(ofTier(3).filter((id) => id !== noInterestId)),
  };
}

export const hasGoals = ({ focusArea, interests }: MemberGoals): boolean =>
  focusArea !== undefined || interests.size > 0;

export const SEGMENTS = 10;

/**
 * Returns the number of filled segments. Some servers send the score as a percentage, others as a
 * fraction.
 */
const segmentsOf = (score: number): number =>
  Math.min(SEGMENTS, Math.max(0, Math.round((score > 1 ? score / 100 : score) * SEGMENTS)));

interface GoalRow {
  readonly id: string;
  readonly name: string;
  /** Number of filled segments in the bar. */
  readonly segments: number;
  readonly kind: 'focusArea' | 'interest' | 'other';
}

/** Returns all goals, sorted by score, or only the member's goals, starting with the focus area. */
export function goalRows(
  scores: readonly ContentTrainingEffectGoal[],
  goals: readonly Goal[] = [],
  { focusArea, interests }: MemberGoals,
  isAll: boolean,
): readonly GoalRow[] {
  const names = new Map(goals.map(({ id, name }) => [id, name]));
  const kindOf = (id: string): GoalRow['kind'] => {
    if (id === focusArea) return 'focusArea';
    return interests.has(id) ? 'interest' : 'other';
  };
  const rows = scores
    .toSorted((one, other) => (isAll ? (one.score ?? 0) - (other.score ?? 0) : 0))
    .flatMap(({ goalId: id, score }) => {
      const name = names.get(id);
      if (name === undefined || score === undefined) return [];
      return [{ id, name, segments: segmentsOf(score), kind: kindOf(id) }];
    });
  if (isAll) return rows;
  const ofKind = (kind: GoalRow['kind']) => rows.filter((row) => row.kind === kind);
  return [...ofKind('focusArea'), ...ofKind('interest')];
}
