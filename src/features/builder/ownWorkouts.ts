import { endpoints } from '#api/endpoints.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { reloadResults } from '#features/filters/filterState.ts';
import { changeDraft, readDraft } from '#features/workoutDraft/currentDraft.ts';
import { openDraft } from '#features/workoutDraft/openDraft.ts';
import { titleOfCopy } from '#features/workoutDraft/workoutName.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore } from '#store/appStore.ts';
import { askForWorkoutName } from './names.ts';

export const ownWorkoutPages = (): LoadPage =>
  offsetPages((headers) => apiRequest(endpoints.userWorkouts, { headers }), {
    count: () => selectFromStore((state) => state.userWorkouts)?.length ?? 0,
  });

/** Deletes a workout. Succeeds if it was already deleted on another phone. */
async function endWorkout(id: string): Promise<void> {
  assertSuccessOrNotFound(await apiDelete(endpoints.userWorkout, { params: { id } }));
}

/**
 * Asks for confirmation, and deletes a workout. `onGone` is called after the deletion, to close a
 * page that shows the workout.
 */
export async function deleteWorkout(
  context: TaskContext,
  { id = '', title }: Workout,
  onGone?: () => void,
): Promise<void> {
  const isSure = await context.showModal<boolean>({
    title: builderTexts.deleteWorkoutQuestion,
    message: title && builderTexts.deleteDialogContent(title),
    buttons: [{ label: commonTexts.delete, action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) return;
  const about = title || builderTexts.customWorkout;
  await context
    .save(() => endWorkout(id), { mustStay: true })
    .catch(withErrorMessage(builderTexts.deleteError(about)));
  reloadResults('customWorkouts');
  onGone?.();
  context.showSnackBar(builderTexts.wasDeleted(about));
}

/** Asks for the name of a copy, and opens the copy in the builder. */
export async function duplicateWorkout(
  context: TaskContext,
  workout: Workout,
  fromWhere: string | undefined,
): Promise<void> {
  const title = await askForWorkoutName(context, titleOfCopy(workout.title));
  if (title === undefined) return;
  // The sets may have changed on another device. Without them, `openDraft` loads the workout.
  const latest = hasNetworkConnection() ? change(workout, { sets: undefined }) : workout;
  const options = { howCreated: 'scratch', title, isCopy: true, fromWhere } as const;
  await openDraft(context, { ...options, workout: latest });
}

/**
 * Continues with a copy of the draft in the builder. Unsaved changes go to the copy, not to the
 * original.
 */
export async function duplicateDraft(context: TaskContext): Promise<void> {
  const title = await askForWorkoutName(context, titleOfCopy(readDraft().title));
  if (title === undefined) return;
  changeDraft((draft) =>
    change(draft, { id: undefined, otherWorkoutIds: undefined, title, howCreated: 'scratch' }),
  );
}

/** Asks for a name, and opens the builder with an empty workout. */
export const buildYourOwn = (fromWhere: string, name?: string): Promise<unknown> =>
  runTask(async (context) => {
    const title = await askForWorkoutName(context, name);
    if (title !== undefined) await openDraft(context, { howCreated: 'scratch', title, fromWhere });
  });
