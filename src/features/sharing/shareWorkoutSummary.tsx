/*
 * Builds the cards of a finished workout from the store and opens the share page with them. The
 * analytics properties come from a separate exported function, which the page receives as its
 * screen properties. Both functions read the store once when called, so later changes don't reach
 * an open page.
 */
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { AchievementShareCard } from './cards/AchievementShareCard.tsx';
import { WorkoutSummaryShareCard } from './cards/WorkoutSummaryShareCard.tsx';

/** Returns the analytics properties of a shared workout. */
export function sharedWorkoutProperties({ workoutId, workoutType }: WorkoutHistory) {
  // A workout that isn't in the store gets the free lift title. The type is split before each
  // capital, so "upperBody" becomes "upper Body" before its words are capitalized.
  const title = selectFromStore((state) => state.workouts?.get(workoutId)?.title);
  return {
    workoutId,
    workoutTitle: title ?? commonTexts.freeLift,
    workoutType: workoutType && capitalizeWords(workoutType.replace(/(?=[A-Z])/g, ' ')),
  };
}

/** Opens the share page with a workout and its achievements. */
export function shareWorkoutSummary(workout: WorkoutHistory): void {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  const known = selectFromStore((state) => state.userAchievements?.get(userId)) ?? [];
  // Keeps only the achievements earned in this very workout. With two of them the page gets four
  // cards: the plain summary, the summary with both, and one for each. With none, only the plain
  // summary remains.
  const achievements = known.filter((one) => one.workoutActivityId === workout.id);
  const summary = { content: <WorkoutSummaryShareCard workout={workout} /> };
  const withAchievements = {
    content: <WorkoutSummaryShareCard workout={workout} achievements={achievements} />,
  };
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: [
        summary,
        ...(achievements.length > 0 ? [withAchievements] : []),
        ...achievements.map((achievement) => ({
          content: <AchievementShareCard achievement={achievement} />,
          achievement,
        })),
      ],
      layoutName: 'Workout Summary',
      sharedProperties: { sharedItem: commonTexts.workoutSummary },
      screenProperties: sharedWorkoutProperties(workout),
      fileNameFor: () => 'wexal_workout.png',
      shareTitle: commonTexts.workoutSummary,
      selfieWorkout: workout,
    },
  });
}
