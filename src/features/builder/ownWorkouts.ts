import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/paging.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { findAgain } from '#features/browse/filters/filterState.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { openDraft } from './draft/openDraft.ts';
import { askForWorkoutName, titleOfCopy } from './names.ts';

export const ownWorkoutPages = (): LoadPage =>
  offsetPages((headers) => apiRequest(endpoints.userWorkouts, { headers }), {
    count: () => selectFromStore((state) => state.userWorkouts)?.length ?? 0,
  });

/** Asks first. Gives whether the workout is gone. */
export async function deleteWorkout({ id = '', title }: Workout): Promise<boolean> {
  const isGone = await showAppModal<boolean>({
    title: builderTexts.deleteWorkoutQuestion,
    message: title && builderTexts.deleteDialogContent(title),
    buttons: [
      {
        label: commonTexts.delete,
        action: async () => isSuccess(await apiDelete(endpoints.userWorkout, { params: { id } })),
      },
      { label: commonTexts.cancel },
    ],
  });
  if (isGone === undefined) return false;
  if (isGone) findAgain('customWorkouts');
  const about = title || builderTexts.customWorkout;
  showAppSnackBar(isGone ? builderTexts.wasDeleted(about) : builderTexts.deleteError(about));
  return isGone;
}

/** Lets the member name a copy, and opens it. */
export async function duplicateWorkout(workout: Workout, fromWhere: string): Promise<void> {
  const title = await askForWorkoutName(titleOfCopy(workout.title));
  if (title !== undefined)
    await openDraft({ howCreated: 'scratch', workout, title, isCopy: true, fromWhere });
}

/** Lets the member build a workout from nothing. */
export async function buildYourOwn(fromWhere: string, name?: string): Promise<void> {
  const title = await askForWorkoutName(name);
  if (title !== undefined) await openDraft({ howCreated: 'scratch', title, fromWhere });
}
