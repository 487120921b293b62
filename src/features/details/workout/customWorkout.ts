/*
 * Opens workouts in the builder, and imports or discards workouts that were shared by link.
 * Creating and editing both end in openDraft, the first with a new workout and the second with the
 * member's stored one. Adding a shared workout runs in a fixed order: confirm, import, log, then
 * show the copy. Failures that the member should read are thrown as UserFacingError, or get their
 * text from withErrorMessage.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { createOnce } from '#api/request/createOnce.ts';
import { assertSuccess, errorTextOf, isClientError } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import { reloadResults } from '#features/filters/filterState.ts';
import {
  findNewWorkout,
  loadNewestWorkouts,
  loadOwnWorkoutIds,
} from '#features/workoutDraft/findNewWorkout.ts';
import { loadOwnWorkout } from '#features/workoutDraft/loadOwnWorkout.ts';
import { openDraft } from '#features/workoutDraft/openDraft.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { buildWorkoutBlocks } from '#models/builder/blocks.ts';
import { freeLiftWorkoutId } from '#models/catalogue/specialWorkouts.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { textAt } from '#models/kernel/json.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

// Actions for custom workouts, and for copies of other workouts.

/** Opens a copy of the workout in the builder. */
export function createCustomWorkout(
  context: TaskContext,
  { id, sets }: Workout,
  title: string,
  fromWhere: string,
): Promise<void> {
  const isFreeLift = id === freeLiftWorkoutId;
  const createdSource = isFreeLift ? 'freeLift' : 'wexalWorkout';
  // Only the sets are taken over, under the given title. The original's id is left out, so the
  // draft doesn't refer to the workout it was copied from.
  return openDraft(context, {
    howCreated: isFreeLift ? 'freeLift' : 'custom',
    fromWhere,
    workout: Workout.make({ sets, title, createdSource }),
  });
}

/** Opens a custom workout in the builder, which replaces the current page. */
export async function editCustomWorkout(
  context: TaskContext,
  id: string,
  fromWhere: string | undefined,
): Promise<void> {
  const { error } = commonTexts;
  const workout = await context
    .load(() => loadOwnWorkout(id))
    .catch(withErrorMessage([error, builderTexts.customWorkoutsLoadingError]));
  // Loading can succeed and still find nothing, which gets its own message, different from the one
  // for a failed load.
  if (!workout) throw new UserFacingError([error, detailsTexts.workoutDoesNotExist]);
  await openDraft(context, { howCreated: 'custom', workout, fromWhere, isInPlace: true });
}

const HIDDEN = 'hasHiddenAddCustomWorkoutDialog';

/**
 * Only the confirming button has an action that returns true. Once the member has chosen not to
 * see the dialog again, the answer is true without asking.
 */
const confirmAdding = async (context: TaskContext): Promise<boolean | undefined> =>
  readPreference(HIDDEN) === 'true' ||
  context.showModal<boolean>({
    title: detailsTexts.addCustomWorkoutDialogTitle,
    message: detailsTexts.addCustomWorkoutDialogDescription,
    buttons: [
      { label: detailsTexts.soundsGood, action: () => true },
      { label: commonTexts.cancel },
    ],
    onDoNotShowAgain: (isChosen) => writePreference(HIDDEN, String(isChosen)),
  });

function logCreated(id: string, { title, description, duration, sets }: Workout): void {
  const blocks = buildWorkoutBlocks(
    sets,
    selectFromStore((state) => state.movements),
  );
  // The set counts a movement once even if several blocks use it: blocks with movements A, B and
  // B, C make 3 moves.
  const moves = new Set(blocks.flatMap(({ movements }) => movements.map((one) => one.movementId)));
  logAnalyticsEvent('customWorkoutCreated', {
    customWorkoutId: id,
    customWorkoutDuration: durationMinutes(duration)?.toString(),
    customWorkoutName: title,
    description,
    numberOfBlocks: String(blocks.length),
    numberOfMoves: String(moves.size),
    howCreated: 'Sharing',
  });
}

/** Adds a copy of a shared workout to the member's own, and returns its id. */
async function importShared(sharingRecordId: string, { title }: Workout): Promise<string> {
  // Must run before the import. The new copy is later recognized by not being among these ids, and
  // a list read afterwards could already contain it.
  const otherIds = await loadOwnWorkoutIds();
  const response = await createOnce({
    key: `import:${sharingRecordId}`,
    send: () => apiPost(endpoints.importCustomWorkout, { params: { sharingRecordId } }),
    load: loadNewestWorkouts,
    // Finds the copy by its title among the newest workouts, leaving out those the member had
    // before. An older workout with the same title is therefore not mistaken for it.
    findId: (state) => findNewWorkout(state, title, otherIds)?.id,
  });
  // A client error that carries a text is shown to the member in the server's words. Other failed
  // responses go on to assertSuccess.
  const reason = isClientError(response) && errorTextOf(response);
  if (reason) throw new UserFacingError([commonTexts.error, reason]);
  const id = textAt(assertSuccess(response).body, 'id');
  if (id === undefined) throw new Error('The imported workout has no id');
  // The copy exists even if the new list fails to load.
  await apiRequest(endpoints.userWorkouts);
  reloadResults('customWorkouts');
  return id;
}

/** Adds a shared workout to the member's custom workouts, and opens it. */
export async function addSharedWorkout(
  context: TaskContext,
  sharingRecordId: string,
  workout: Workout,
): Promise<void> {
  if (!(await confirmAdding(context))) return;
  const workoutId = await context
    .save(() => importShared(sharingRecordId, workout), { mustStay: true })
    .catch(withErrorMessage([commonTexts.error, detailsTexts.addCustomWorkoutError]));
  // The event combines the id of the new copy with the content of the shared workout, so the copy
  // needn't be loaded first.
  logCreated(workoutId, workout);
  // The tab has to change before the details page opens, so that the new workout's page is the
  // last step and the one the member sees.
  context.go(() => openHomeTab('workoutBuilder'));
  context.goTo('workoutDetails', { workoutId, fullScreenDialog: true });
  context.showSnackBar(detailsTexts.workoutHasBeenAdded);
}

/**
 * Asks for confirmation before the page of a shared workout closes, because only its link can open
 * it again.
 */
export async function discardSharedWorkout(context: TaskContext): Promise<void> {
  const isSure = await context.showModal<boolean>({
    title: detailsTexts.discardSharedCustomWorkoutTitle,
    message: detailsTexts.discardSharedCustomWorkoutDescription,
    buttons: [{ label: builderTexts.discard, action: () => true }, { label: commonTexts.cancel }],
  });
  // Cancelling yields no true value, so the page stays open.
  if (isSure) context.close();
}
