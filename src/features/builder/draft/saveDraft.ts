import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import type { Here } from '#design/screen/here.ts';
import { TaskOver } from '#design/screen/here.ts';
import { Refusal, refuseWith } from '#design/screen/refusal.ts';
import { findAgain } from '#features/browse/filters/filterState.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { builderTexts } from '#l10n/builder.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { durationMinutes } from '#models/catalogue/workoutValues.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { storeActions } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { findDailyLiftId } from '../dailyLift/dailyLiftRequests.ts';
import { readDraft } from './currentDraft.ts';
import { toSets, toWorkout } from './draftSets.ts';
import { findFirstTry, findOtherVersion, settleVersions } from './otherVersion.ts';

function logSaved(draft: DraftWorkout, savedId: string): void {
  const { id, howCreated = 'custom' } = draft;
  const isNew = id === undefined;
  const items = draft.blocks.flatMap(({ blockItems = [] }) => blockItems);
  logAnalyticsEvent(isNew ? 'customWorkoutCreated' : 'customWorkoutSaved', {
    customWorkoutId: savedId,
    customWorkoutDuration: String(durationMinutes(draft.duration) ?? 0),
    customWorkoutName: draft.title,
    description: draft.description,
    numberOfBlocks: String(draft.blocks.length),
    numberOfMoves: String(new Set(items.map(({ movement }) => movement?.id)).size),
    platform: 'Mobile',
    howCreated: isNew ? capitalizeWords(howCreated.replace(/([a-z])([A-Z])/g, '$1 $2')) : undefined,
  });
}

/** Saves a workout on the server, and returns its id. */
async function saveWorkout(workout: Workout): Promise<string> {
  const { id } = workout;
  const body = Workout.write(workout);
  const saved = succeeded(
    await (id === undefined
      ? apiPost(endpoints.userWorkouts, { body })
      : apiPut(endpoints.userWorkout, { params: { id }, body })),
  );
  // The workout is saved, so ignore a failure to load the new list.
  await apiRequest(endpoints.userWorkouts);
  findAgain('customWorkouts'); // the change may affect the filter results
  return id ?? textAt(saved.body, 'id') ?? '';
}

/** Marks a new workout, so that the next try finds it on the server if the response gets lost. */
function markSent(draft: DraftWorkout): void {
  const isPresent = readDraft() === draft; // another tab may have replaced it
  if (draft.id === undefined && isPresent && hasNetworkConnection())
    storeActions().changeDraftWorkout(change(draft, { isSent: true }));
}

/**
 * Saves the draft. If the workout was changed on another phone, first lets the member choose a
 * version, unless `isSettled` is true.
 */
async function saveVersion(here: Here, draft: DraftWorkout, isSettled = false): Promise<string> {
  const findThere = async () => (await findOtherVersion(draft)) ?? (await findFirstTry(draft));
  const save = async () => {
    const existing = isSettled ? undefined : await findThere();
    if (existing !== undefined) return existing;
    markSent(draft);
    return saveWorkout(toWorkout(draft));
  };
  const saved = await here
    .save(save, { mustStay: true })
    .catch(refuseWith([commonTexts.error, builderTexts.saveDraftWorkoutError]));
  if (typeof saved === 'object')
    return saveVersion(here, await settleVersions(here, draft, saved), true);
  logSaved(draft, saved);
  return saved;
}

/**
 * Saves the draft as a custom workout, and returns its id. The id is a new one if the draft becomes
 * a copy.
 */
export async function saveDraft(here: Here): Promise<string> {
  const draft = readDraft();
  if (toSets(draft).length === 0)
    throw new Refusal([commonTexts.error, builderTexts.noSetsErrorMessage]);
  return saveVersion(here, draft);
}

async function putDailyLift(draft: DraftWorkout): Promise<string> {
  const id = await findDailyLiftId();
  if (id === undefined) throw new Refusal(builderTexts.updateDailyLiftError);
  const body = Workout.write(change(toWorkout(draft), { id, type: 'dailyLift' }));
  succeeded(await apiPut(endpoints.userWorkout, { params: { id }, body }));
  return id;
}

/** Replaces today's workout with the draft. Ends the task if the member doesn't confirm. */
export async function saveDailyLift(here: Here, generatorCounter: number): Promise<void> {
  const isSure = await here.ask<boolean>({
    title: builderTexts.updateDailyLift,
    message: builderTexts.updateDailyLiftDescription,
    buttons: [{ label: commonTexts.update, action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) throw new TaskOver();
  const workoutId = await here
    .save(() => putDailyLift(readDraft()), { mustStay: true })
    .catch(refuseWith(builderTexts.updateDailyLiftError));
  logAnalyticsEvent('dailyLiftUpdated', {
    generatorCounter: String(generatorCounter),
    platform: 'Mobile',
    workoutId,
  });
}
