import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiDelete } from '#api/request/apiRequest.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { allowSounds } from '#host/systemSounds.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import { isWorthSaving } from '#models/activity/workoutCompletion.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { selectInterruptedWorkout } from '#store/workoutActivities.ts';
import { endInterruptedWorkout } from './interruptedWorkout.ts';

function resume(workout: Workout): void {
  allowSounds();
  runWhenOnline(() =>
    goTo('mobilePlayer', {
      extra: { workout, entrySource: { fromWhereTab: 'Home', fromWherePage: 'Home' } },
    }),
  );
}

/** It stays if the server doesn't delete it; one that the server has never heard of can go. */
async function remove(id: string): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  const answer = await apiDelete(endpoints.workoutActivity, { params: { userId, id } });
  if (answer.statusCode !== 404) succeeded(answer);
  storeActions().clearOngoingWorkoutActivity(true);
}

const isInPlayer = () => currentStack().pages.some(({ name }) => name === 'mobilePlayer');

/**
 * Asks what shall become of a workout on the phone that was interrupted. Gives whether the member is free
 * for another one.
 */
export async function offerWorkoutResume(): Promise<boolean> {
  const interrupted = selectFromStore(selectInterruptedWorkout);
  if (!interrupted || isInPlayer() || isDialogOpen()) return true;
  const { place } = interrupted;
  const { workoutActivityId, workoutId } = interrupted.activity.skeleton;
  const workout = selectFromStore((state) => state.workouts?.get(workoutId));
  if (!workout) return true;
  await showAppModal({
    title: playerTexts.resumeWorkout,
    message: playerTexts.resumeWorkoutDescription(workout.title ?? ''),
    buttons: [
      { label: commonTexts.continueText, action: () => resume(workout) },
      ...(isWorthSaving(place) ? [{ label: commonTexts.save, action: endInterruptedWorkout }] : []),
      { label: commonTexts.delete, action: () => remove(workoutActivityId) },
    ],
  });
  return !selectFromStore(selectInterruptedWorkout);
}
