import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import type { SelfieFacts } from '../selfieCards.ts';

/** Returns the data for the cards of a workout. Undefined if the workout was lost in a reload. */
export function useSelfieFacts(workout: WorkoutHistory | undefined): SelfieFacts | undefined {
  const userId = useMemberId();
  const scores = useFromStore((state) => state.currentStrengthScores?.get(userId));
  const earned = useFromStore((state) => state.userAchievements?.get(userId)) ?? [];
  if (!workout) return undefined;
  const earnedThen = earned.filter((one) => one.workoutActivityId === workout.id);
  return {
    workout,
    strengthScore: scores?.get('overall')?.score ?? 0,
    achievements: workout.achievements ?? earnedThen.slice(0, 3),
  };
}
