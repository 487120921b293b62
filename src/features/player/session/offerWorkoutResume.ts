import { endpoints } from '#api/endpoints.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { keepOpen } from '#design/layer/AppModalSpec.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { unlockAutoplay } from '#host/unlockAutoplay.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { WorkoutActivitySkeleton } from '#models/activity/workoutActivity.ts';
import { isWorthSaving } from '#models/activity/workoutCompletion.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { isPageOpen } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectInterruptedWorkout } from '#store/workoutActivities.ts';
import { loadWholeWorkout } from '../playerRequests.ts';
import { endInterruptedWorkout } from './interruptedWorkout.ts';

async function resume({ workoutId, contentCard }: WorkoutActivitySkeleton): Promise<void> {
  unlockAutoplay();
  const { programWorkoutId, workoutNumber } = contentCard;
  // Prefer the id in the program, because each variation of a workout has its own video.
  const known = selectFromStore(({ workouts }) => workouts?.get(programWorkoutId ?? workoutId));
  const workout = await loadWholeWorkout(
    known ?? Workout.make({ id: workoutId, programWorkoutId, workoutNumber }),
  );
  goTo('mobilePlayer', {
    extra: {
      workout,
      fromWhere: 'Home',
      entrySource: { fromWhereTab: 'Home', fromWherePage: 'Home' },
    },
  });
}

/** Deletes a workout. If the server fails, the workout stays on the phone, except after a 404. */
async function remove(id: string): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  assertSuccessOrNotFound(await apiDelete(endpoints.workoutActivity, { params: { userId, id } }));
  storeActions().clearOngoingWorkoutActivity({ workoutActivityId: id, isForced: true });
}

/** Closes the last question. */
let question: AbortController | undefined;

/**
 * Lets the member continue, save or delete an interrupted workout. Returns true if another workout
 * can start.
 */
export async function offerWorkoutResume(): Promise<boolean> {
  const interrupted = selectFromStore(selectInterruptedWorkout);
  if (!interrupted || isPageOpen('mobilePlayer') || isDialogOpen()) return true;
  const { position, activity } = interrupted;
  const { skeleton } = activity;
  question?.abort(); // an earlier question may still wait on another page
  question = new AbortController();
  const spec = {
    title: playerTexts.resumeWorkout,
    message: playerTexts.resumeWorkoutDescription(skeleton.contentCard.workoutTitle ?? ''),
    buttons: [
      {
        label: commonTexts.continueText,
        action: () => runWhenOnline(() => resume(skeleton)) ?? keepOpen,
      },
      ...(isWorthSaving(position)
        ? [{ label: commonTexts.save, action: endInterruptedWorkout }]
        : []),
      { label: commonTexts.delete, action: () => remove(skeleton.workoutActivityId) },
    ],
  };
  await showAppModal(spec, question.signal);
  return !selectFromStore(selectInterruptedWorkout);
}
