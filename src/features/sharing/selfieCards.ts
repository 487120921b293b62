import { formatPercentChange } from '#l10n/format.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { PersonalRecordType } from '#models/catalogue/movementSet.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';

/** The cards that can lie over a selfie, in their order, as analytics call them. */
export const selfieCards = {
  workoutInfo: 'Workout Info',
  workoutStats: 'Workout Stats',
  volume: 'Volume',
  strengthScore: 'Strength Score',
  prs: 'PRs',
  achievements: 'Achievements',
  base: 'Base',
};
export type SelfieCardKind = keyof typeof selfieCards;

/** What a workout and its member have to show. */
export interface SelfieFacts {
  readonly workout: WorkoutHistory;
  /** Of the whole body; 0 if there is none yet. */
  readonly strengthScore: number;
  readonly achievements: readonly UserAchievement[];
}

export const recordsOf = ({ movementSets = [] }: WorkoutHistory): readonly PersonalRecordType[] => {
  const sets = movementSets.flatMap((movement) => movement.sets ?? []);
  return [...new Set(sets.flatMap(({ prs = [] }) => prs))];
};

/** Only cards with something on them. */
export function selfieCardsFor(facts: SelfieFacts): readonly SelfieCardKind[] {
  const { workout, strengthScore, achievements } = facts;
  const { totalWork = 0, totalVolume = 0 } = workout;
  const isShown: Partial<Record<SelfieCardKind, boolean>> = {
    workoutStats: totalWork > 0 && strengthScore > 0,
    volume: totalVolume > 0,
    strengthScore: strengthScore > 0,
    prs: recordsOf(workout).length > 0,
    achievements: achievements.length > 0,
  };
  return (Object.keys(selfieCards) as SelfieCardKind[]).filter((kind) => isShown[kind] ?? true);
}

/** "+1.5%", and nothing where there is nothing to compare, or no change. */
export function changeText(current = 0, previous = 0): string {
  if (current <= 0 || previous <= 0 || current === previous) return '';
  return formatPercentChange(((current - previous) * 100) / previous);
}
