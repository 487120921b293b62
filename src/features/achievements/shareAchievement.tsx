/*
 * Shares an achievement, either as cards or with a photo of the member. The workout that earned it
 * is loaded into the store first, since the cards can show it as well. Most of the data therefore
 * travels through the store: a request fills it, and a selector reads it afterwards. Achievements
 * from a fixed set ask for the camera and go to the photo page, which can still fall back to the
 * cards.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { AchievementShareCard } from '#features/sharing/cards/AchievementShareCard.tsx';
import { WorkoutSummaryShareCard } from '#features/sharing/cards/WorkoutSummaryShareCard.tsx';
import { sharedWorkoutProperties } from '#features/sharing/shareWorkoutSummary.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectDoneWorkout, selectMemberAchievements } from '#store/selectors.ts';

const FILE_NAME = 'wexal_achievement.png';
const sharedProperties = { sharedItem: commonTexts.achievements };

/** The ids of achievements that are shared with a photo of the member. */
const withPhoto = new Set([
  '0f494baf-4649-4041-ac45-1a932fbde9d5',
  'a6c479dc-c42a-4962-9105-c693bd6d995e',
]);
export const isSharedWithPhoto = ({ achievementId }: UserAchievement): boolean =>
  withPhoto.has(achievementId);

/**
 * Reads the current state at each call, so a second call after a request can find what the first
 * one didn't.
 */
const knownWorkout = (id: string) => selectFromStore((state) => selectDoneWorkout(state, id));

/** Loads the workout that earned the achievement, and its title. Failures are ignored. */
async function loadWorkout(id: string): Promise<WorkoutHistory | undefined> {
  const userId = selectFromStore(selectSignedInMemberId) ?? '';
  // The result of the request isn't used directly. The workout is read from the store again below,
  // and stays undefined if it isn't there.
  if (!knownWorkout(id)) await apiRequest(endpoints.workoutSummary, { params: { userId, id } });
  const workout = knownWorkout(id);
  const { workoutId } = workout ?? {};
  // The details are requested only if the workout is known and refers to a workoutId that the
  // store doesn't have yet.
  if (workoutId && !selectFromStore((state) => state.workouts?.has(workoutId)))
    await apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  return workout;
}

function openCards(entry: UserAchievement, workout: WorkoutHistory | undefined): void {
  const all = selectFromStore(selectMemberAchievements) ?? [];
  // The achievements earned in the same workout, for the second workout card. Without a workout,
  // the result isn't used.
  const earnedThen = all.filter((one) => one.workoutActivityId === workout?.id);
  // Undefined without a workout, and the page then gets the card of the achievement alone.
  const ofWorkout = workout && [
    { content: <WorkoutSummaryShareCard workout={workout} /> },
    { content: <WorkoutSummaryShareCard workout={workout} achievements={earnedThen} /> },
  ];
  goTo('mediaShare', {
    extra: {
      title: commonTexts.share,
      cards: [
        {
          content: <AchievementShareCard achievement={entry} />,
          achievement: entry,
        },
        ...(ofWorkout ?? []),
      ],
      layoutName: 'Achievement Details',
      sharedProperties,
      screenProperties: workout && sharedWorkoutProperties(workout),
      fileNameFor: () => FILE_NAME,
      shareTitle: entry.name,
    },
  });
}

/** Opens the share page for an achievement and its workout. */
export async function shareAchievement(
  context: TaskContext,
  entry: UserAchievement,
): Promise<void> {
  const { workoutActivityId: id } = entry;
  // An achievement that isn't tied to a workout needs no request.
  const workout = id === undefined ? undefined : await loadWorkout(id);
  // Serves both paths: it's called right away for cards, or later from the photo page if the
  // member prefers no photo.
  const showCards = () => openCards(entry, workout);
  if (!isSharedWithPhoto(entry)) return context.go(showCards);
  // Without the permission, sharing ends here and no page opens.
  if (!(await requestPermission('camera', context.signal))) return;
  context.goTo('photoShare', {
    fileName: FILE_NAME,
    description: entry.name,
    extra: {
      achievement: entry,
      ...sharedProperties,
      shareWithoutPhoto: showCards,
    },
  });
}
