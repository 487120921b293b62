import { useEffect, useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { noFilters } from '#features/filters/filters.ts';
import { hasNetworkConnection, subscribeToConnectivity } from '#host/connectivity.ts';
import { painted } from '#host/idle.ts';
import { builderTexts } from '#l10n/builder.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore, storeActions, useFromStore } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { emptyDraft, growsTooLong, isEmptyDraft } from './draft.ts';
import { toSets } from './draftSets.ts';
import { pickerFilters } from './pickerFilters.ts';

// The one workout that the member is building. It is only stored on this phone until it is saved.

export const readDraft = (): DraftWorkout =>
  selectFromStore(({ draftWorkout }) => draftWorkout) ?? emptyDraft;

/** True if the member hasn't opened another draft in the meantime. */
export const isCurrentDraft = ({ blocks }: DraftWorkout): boolean => readDraft().blocks === blocks;

/** Returns the draft. While the page closes, it keeps returning the last one. */
export function useCurrentDraft(): DraftWorkout {
  const known = useFromStore(({ draftWorkout }) => draftWorkout);
  const [last, keep] = useState(known ?? emptyDraft);
  if (known && known !== last) keep(known);
  return known ?? last;
}

const estimate = createSharedStore(
  { isPending: false },
  { changed: (_state: object, isPending: boolean) => ({ isPending }) },
);
export const useIsEstimating = (): boolean => estimate.use(({ isPending }) => isPending);

async function askForDuration(sets: readonly WorkoutSet[]): Promise<number | undefined> {
  if (sets.length === 0) return undefined;
  const body = sets.map((set) => WorkoutSet.write(set));
  const response = await apiPost(endpoints.durationEstimate, { body });
  const seconds = isSuccess(response) && isJsonObject(response.body) && response.body['duration'];
  return Number.isInteger(seconds) ? Number(seconds) : undefined;
}

let newest: object | undefined;

/** Estimates the duration of the draft. Only the response to the latest request is used. */
async function estimateDuration(draft: DraftWorkout): Promise<void> {
  const session = currentSession();
  const request = (newest = {});
  estimate.actions.changed(true);
  // Let the browser show the change first: writing 100 sets takes long.
  await painted();
  const duration = await askForDuration(toSets(draft));
  if (newest !== request || session.aborted) return;
  estimate.actions.changed(false);
  const current = selectFromStore(({ draftWorkout }) => draftWorkout);
  if (current) storeActions().changeDraftWorkout(change(current, { duration }));
}

/** Requests a missing duration estimate, now and when the phone is online again. */
export function useMissingEstimate(): void {
  useEffect(() => {
    const estimateIfMissing = () => {
      const draft = readDraft();
      const isMissing = draft.duration === undefined && !isEmptyDraft(draft);
      const { isPending } = estimate.read();
      if (isMissing && !isPending && hasNetworkConnection()) void estimateDuration(draft);
    };
    estimateIfMissing();
    return subscribeToConnectivity(estimateIfMissing);
  }, []);
}

/** Changes the draft in the store: `changeDraft((draft) => addEmptyBlock(draft))` */
export function changeDraft(step: (draft: DraftWorkout) => DraftWorkout): DraftWorkout {
  const before = readDraft();
  const after = step(before);
  storeActions().changeDraftWorkout(after);
  if (after.blocks !== before.blocks) void estimateDuration(after);
  return after;
}

/** Starts with another workout. Pending estimates for the previous one are ignored. */
export function replaceDraft(draft: DraftWorkout): void {
  newest = undefined;
  estimate.actions.changed(false);
  pickerFilters.actions.changed(noFilters);
  storeActions().changeDraftWorkout(draft);
  if (draft.duration === undefined) void estimateDuration(draft);
}

export const showSetLimitDialog = (): Promise<undefined> =>
  showAlert(builderTexts.setLimitReached, builderTexts.setLimitReachedDialogContent);

/**
 * Like `changeDraft`. If the change would exceed the set limit, shows a message instead and returns
 * undefined.
 */
export function changeWithinLimit(
  step: (draft: DraftWorkout) => DraftWorkout,
): DraftWorkout | undefined {
  const before = readDraft();
  if (!growsTooLong(before, step(before))) return changeDraft(step);
  void showSetLimitDialog();
  return undefined;
}

/**
 * Removes the draft after it was saved or discarded. Pass it after a wait: if the member has opened
 * another one in the meantime, that one stays.
 */
export function dropDraft(draft = readDraft()): void {
  if (!isCurrentDraft(draft)) return;
  newest = undefined;
  estimate.actions.changed(false);
  storeActions().dropDraftWorkout();
}
