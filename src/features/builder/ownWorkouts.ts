import { endpoints } from '#api/endpoints.ts';
import { isNotFound, succeeded } from '#api/request/answer.ts';
import { apiDelete, apiRequest } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/paging.ts';
import type { Here } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { runTask } from '#design/screen/runTask.ts';
import { findAgain } from '#features/browse/filters/filterState.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore } from '#store/appStore.ts';
import { changeDraft, readDraft } from './draft/currentDraft.ts';
import { openDraft } from './draft/openDraft.ts';
import { askForWorkoutName, titleOfCopy } from './names.ts';

export const ownWorkoutPages = (): LoadPage =>
  offsetPages((headers) => apiRequest(endpoints.userWorkouts, { headers }), {
    count: () => selectFromStore((state) => state.userWorkouts)?.length ?? 0,
  });

/** Deletes a workout. Succeeds if it was already deleted on another phone. */
async function endWorkout(id: string): Promise<void> {
  const answer = await apiDelete(endpoints.userWorkout, { params: { id } });
  if (!isNotFound(answer)) succeeded(answer);
}

/**
 * Asks for confirmation, and deletes a workout. `onGone` is called after the deletion, to close a
 * page that shows the workout.
 */
export async function deleteWorkout(
  here: Here,
  { id = '', title }: Workout,
  onGone?: () => void,
): Promise<void> {
  const isSure = await here.ask<boolean>({
    title: builderTexts.deleteWorkoutQuestion,
    message: title && builderTexts.deleteDialogContent(title),
    buttons: [{ label: commonTexts.delete, action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) return;
  const about = title || builderTexts.customWorkout;
  await here
    .save(() => endWorkout(id), { mustStay: true })
    .catch(refuseWith(builderTexts.deleteError(about)));
  findAgain('customWorkouts');
  onGone?.();
  here.say(builderTexts.wasDeleted(about));
}

/** Asks for the name of a copy, and opens the copy in the builder. */
export async function duplicateWorkout(
  here: Here,
  workout: Workout,
  fromWhere: string | undefined,
): Promise<void> {
  const title = await askForWorkoutName(here, titleOfCopy(workout.title));
  if (title !== undefined)
    await openDraft(here, { howCreated: 'scratch', workout, title, isCopy: true, fromWhere });
}

/**
 * Continues with a copy of the draft in the builder. Unsaved changes go to the copy, not to the
 * original.
 */
export async function duplicateDraft(here: Here): Promise<void> {
  const title = await askForWorkoutName(here, titleOfCopy(readDraft().title));
  if (title === undefined) return;
  const asNew = { id: undefined, isSent: undefined, title, howCreated: 'scratch' } as const;
  changeDraft((draft) => change(draft, asNew));
}

/** Asks for a name, and opens the builder with an empty workout. */
export const buildYourOwn = (fromWhere: string, name?: string): Promise<unknown> =>
  runTask(async (here) => {
    const title = await askForWorkoutName(here, name);
    if (title !== undefined) await openDraft(here, { howCreated: 'scratch', title, fromWhere });
  });
