import { formatPercentChange } from '#l10n/format.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { PersonalRecordType } from '#models/catalogue/movementSet.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';

/** The cards for a photo, in order, with their names for analytics. */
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

/** The data of a workout that the cards can show. */
export interface SelfieFacts {
  readonly workout: WorkoutHistory;
  /** Overall strength score. 0 if the member has none. */
  readonly strengthScore: number;
  readonly achievements: readonly UserAchievement[];
}

export const recordsOf = ({ movementSets = [] }: WorkoutHistory): readonly PersonalRecordType[] => {
  const sets = movementSets.flatMap((movement) => movement.sets ?? []);
  return [...new Set(sets.flatMap(({ prs = [] }) => prs))];
};

/** Returns the cards that have data. */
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

/** Formats the change in percent: "+1.5%". Empty if a value is missing or nothing has changed. */
export function changeText(current = 0, previous = 0): string {
  if (current <= 0 || previous <= 0 || current === previous) return '';
  return formatPercentChange(((current - previous) * 100) / previous);
}
