import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { UserFacingError, withErrorMessage } from '#design/hooks/userFacingError.ts';
import { reloadResults } from '#features/filters/filterState.ts';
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
import { dropDraft, isCurrentDraft, readDraft } from './currentDraft.ts';
import { findConflict, findEarlierSave, resolveConflict } from './draftConflict.ts';
import { toSets, toWorkout } from './draftSets.ts';
import { loadOwnWorkoutIds } from './findNewWorkout.ts';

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
  const saved = assertSuccess(
    await (id === undefined
      ? apiPost(endpoints.userWorkouts, { body })
      : apiPut(endpoints.userWorkout, { params: { id }, body })),
  );
  // The workout is saved, so ignore a failure to load the new list.
  await apiRequest(endpoints.userWorkouts);
  return id ?? textAt(saved.body, 'id') ?? '';
}

/** Marks a new workout, so that the next try finds it on the server if the response gets lost. */
async function markSent(draft: DraftWorkout): Promise<void> {
  if (draft.id !== undefined) return;
  const sent = { otherWorkoutIds: await loadOwnWorkoutIds(), sentTitle: draft.title };
  if (isCurrentDraft(draft)) storeActions().changeDraftWorkout(change(readDraft(), sent));
}

/**
 * Saves the draft. If the workout was changed on another phone, first lets the member choose a
 * version, unless `isSettled` is true.
 */
async function saveVersion(
  context: TaskContext,
  draft: DraftWorkout,
  isSettled = false,
): Promise<string> {
  const findExisting = async () => (await findConflict(draft)) ?? (await findEarlierSave(draft));
  const save = async () => {
    const existing = isSettled ? undefined : await findExisting();
    if (existing !== undefined) return existing;
    await markSent(draft);
    return saveWorkout(toWorkout(draft));
  };
  const saved = await context
    .save(save, { mustStay: true })
    .catch(withErrorMessage([commonTexts.error, builderTexts.saveDraftWorkoutError]));
  if (typeof saved === 'object') {
    const settled = await resolveConflict(context, draft, saved);
    // If the save fails, the next try continues with this version.
    storeActions().changeDraftWorkout(settled);
    return saveVersion(context, readDraft(), true);
  }
  logSaved(draft, saved);
  reloadResults('customWorkouts'); // the change may affect the filter results
  dropDraft(draft);
  return saved;
}

/**
 * Saves the draft as a custom workout, removes it from the phone, and returns the id of the workout.
 * The id is a new one if the draft becomes a copy.
 */
export async function saveDraft(context: TaskContext): Promise<string> {
  const draft = readDraft();
  if (toSets(draft).length === 0)
    throw new UserFacingError([commonTexts.error, builderTexts.noSetsErrorMessage]);
  return saveVersion(context, draft);
}
