import { endpoints } from '#api/endpoints.ts';
import { errorTextOf, isRefused, succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { Refusal, refuseWith } from '#design/screen/refusal.ts';
import { openDraft } from '#features/builder/draft/openDraft.ts';
import { loadOwnWorkout } from '#features/builder/loadOwnWorkout.ts';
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
  here: Here,
  { id, sets }: Workout,
  title: string,
  fromWhere: string,
): Promise<void> {
  const isFreeLift = id === freeLiftWorkoutId;
  const createdSource = isFreeLift ? 'freeLift' : 'wexalWorkout';
  return openDraft(here, {
    howCreated: isFreeLift ? 'freeLift' : 'custom',
    fromWhere,
    workout: Workout.make({ sets, title, createdSource }),
  });
}

/** Opens a custom workout in the builder, which replaces the current page. */
export async function editCustomWorkout(
  here: Here,
  id: string,
  fromWhere: string | undefined,
): Promise<void> {
  const { error } = commonTexts;
  const workout = await here
    .load(() => loadOwnWorkout(id))
    .catch(refuseWith([error, builderTexts.customWorkoutsLoadingError]));
  if (!workout) throw new Refusal([error, detailsTexts.workoutDoesNotExist]);
  await openDraft(here, { howCreated: 'custom', workout, fromWhere, isInPlace: true });
}

const HIDDEN = 'hasHiddenAddCustomWorkoutDialog';

const confirmAdding = async (here: Here): Promise<boolean | undefined> =>
  readPreference(HIDDEN) === 'true' ||
  here.ask<boolean>({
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
async function importShared(sharingRecordId: string): Promise<string> {
  const answer = await apiPost(endpoints.importCustomWorkout, { params: { sharingRecordId } });
  const reason = isRefused(answer) && errorTextOf(answer);
  if (reason) throw new Refusal([commonTexts.error, reason]);
  const id = textAt(succeeded(answer).body, 'id');
  if (id === undefined) throw new Error('The imported workout has no id');
  // The copy exists even if the new list fails to load.
  await apiRequest(endpoints.userWorkouts);
  return id;
}

/** Adds a shared workout to the member's own workouts, and opens it. */
export async function addSharedWorkout(
  here: Here,
  sharingRecordId: string,
  workout: Workout,
): Promise<void> {
  if (!(await confirmAdding(here))) return;
  const workoutId = await here
    .save(() => importShared(sharingRecordId), { mustStay: true })
    .catch(refuseWith([commonTexts.error, detailsTexts.addCustomWorkoutError]));
  logCreated(workoutId, workout);
  here.go(() => openHomeTab('workoutBuilder'));
  here.goTo('workoutDetails', { workoutId, fullScreenDialog: true });
  here.say(detailsTexts.workoutHasBeenAdded);
}

/**
 * Asks for confirmation before the page of a shared workout closes, because only its link can open
 * it again.
 */
export async function discardSharedWorkout(here: Here): Promise<void> {
  const isSure = await here.ask<boolean>({
    title: detailsTexts.discardSharedCustomWorkoutTitle,
    message: detailsTexts.discardSharedCustomWorkoutDescription,
    buttons: [{ label: builderTexts.discard, action: () => true }, { label: commonTexts.cancel }],
  });
  if (isSure) here.close();
}
