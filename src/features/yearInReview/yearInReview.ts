import { commonTexts } from '#l10n/common.ts';
import type { Coach } from '#models/catalogue/coach.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { Program } from '#models/catalogue/program.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { Workout } from '#models/catalogue/workout.ts';
import type { Achievement, UserAchievement } from '#models/progress/achievements.ts';
import type { StrengthScoreActivity } from '#models/progress/strengthScore.ts';
import type { YearInReviewStat } from '#models/progress/yearInReview.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

export interface EarnedAchievement {
  readonly achievement: Achievement;
  readonly times: number;
}

/** The data of a member's year in the store. */
export interface YearInReview {
  readonly stats: Partial<YearInReviewStat>;
  /** The oldest score first. */
  readonly scores: readonly StrengthScoreActivity[];
  /** Each achievement once, with the number of times that it was earned. */
  readonly achievements: readonly EarnedAchievement[];
  readonly achievementCount: number;
  readonly coach: Coach | undefined;
  readonly movement: Movement | undefined;
  /** The workout with the highest volume. `program` is the one that it belongs to. */
  readonly workout: Workout | undefined;
  readonly program: Program | undefined;
}

function countEach(earned: readonly UserAchievement[]): readonly EarnedAchievement[] {
  const byId = new Map<string, EarnedAchievement>();
  for (const { achievement: latest } of earned) {
    if (!latest) continue;
    const { achievement = latest, times = 0 } = byId.get(latest.id) ?? {};
    byId.set(latest.id, { achievement, times: times + 1 });
  }
  return [...byId.values()];
}

const freeLift = Workout.make({ id: freeLiftWorkoutId, title: commonTexts.freeLift });

export const selectYearInReview = createMemoizedSelector((state): YearInReview => {
  const stats: YearInReview['stats'] = state.yearInReviewStats ?? {};
  const { achievementsYearInReview: earned = [] } = state;
  const workoutId = stats.highestVolumeWorkout?.workoutId ?? '';
  const workout = workoutId === freeLiftWorkoutId ? freeLift : state.workouts?.get(workoutId);
  return {
    stats,
    scores: state.lastYearStrengthScoreActivities ?? [],
    achievements: countEach(earned),
    achievementCount: earned.length,
    coach: state.coaches?.get(stats.topCoach ?? ''),
    movement: state.movements?.get(stats.topMovement ?? ''),
    workout,
    program: state.programs?.get(workout?.programId ?? ''),
  };
});

/** Returns the increase from the first to the last score of the year, in whole percent. */
export function strengthScoreIncrease(scores: YearInReview['scores']): number {
  const [first = 0, last = 0] = [scores.at(0)?.overall, scores.at(-1)?.overall];
  const percent = first === 0 ? 0 : ((last - first) / first) * 100;
  return Math.sign(percent) * Math.round(Math.abs(percent));
}
