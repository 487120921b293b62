/*
 * Copies the member's recent workouts from the server to the phone's health app. A run compares
 * the workout list in the store with the ids already written, fetches the full summary of each
 * missing one, converts it and saves it. Progress goes back to the store after each workout, so an
 * interrupted run continues where it stopped. Runs pass through one queue because two at once
 * could both find the same workout missing and write it twice.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isNotFound, isSuccess, readBody } from '#api/request/response.ts';
import { saveHealthWorkout, workoutAuthorization } from '#host/healthStore.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { sessionQueue } from '#store/sessionQueue.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';
import { healthWorkoutOf } from './healthWorkout.ts';

/**
 * Number of recent workouts to check. More than one, because some workouts reach the server late.
 */
const LATEST = 50;

type Attributes = Readonly<Record<string, string>>;

async function saveWorkout(response: ApiResponse, attributes: Attributes): Promise<void> {
  const workout = healthWorkoutOf(readBody(response, WorkoutHistory));
  await saveHealthWorkout(workout);
  const isHRSynced = (workout.heartRateSamples ?? []).length > 0;
  sendRemoteLog('[HealthKit] saveWorkout - success', { ...attributes, isHRSynced });
}

async function exportNew(session: AbortSignal): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined || (await workoutAuthorization()) !== 'sharingAuthorized') return;
  session.throwIfAborted();
  const histories = selectFromStore((state) => state.workoutHistories) ?? [];
  const own = histories.filter(({ activityType }) => activityType !== 'external').slice(0, LATEST);
  const known = selectFromStore((state) => state.healthExport);
  // The first run starts at the first workout in the list and later runs reuse that time. Workouts
  // from before it are skipped, so the member's older history isn't exported.
  const since = known?.since ?? own[0]?.utcTimestamp;
  if (since === undefined) return;
  const written = new Set(known?.written);
  // Keeps the last 100 ids, which is twice the 50 workouts that one run looks at, so the saved
  // list can't grow without limit.
  const keep = () =>
    storeActions().keepHealthExport({ since, written: [...written].slice(-2 * LATEST) });
  // Saves the starting time before any request. If the run stops early, the next one still begins
  // at the same moment and not at a later workout.
  keep();
  for (const { id, utcTimestamp } of own.toReversed()) {
    if (utcTimestamp < since || written.has(id)) continue;
    const response = await apiRequest(endpoints.workoutSummary, { params: { userId, id } });
    // A deleted workout has nothing to save but is still marked as written below, so it isn't
    // requested again in each run.
    const isDeleted = isNotFound(response);
    if (!isSuccess(response) && !isDeleted) {
      sendRemoteLog('[HealthKit] syncWorkouts - no workout history', {}, 'warn');
      // Ends the whole run. The remaining ids aren't marked, so the next run tries them again.
      return;
    }
    const attributes = {
      workoutId: textAt(response.body, 'workoutId') ?? '',
      workoutActivityId: id,
    };
    try {
      if (!isDeleted) await saveWorkout(response, attributes);
    } catch {
      sendRemoteLog('[HealthKit] saveWorkout - failed', attributes, 'error');
      // Skips the marking, so this workout is tried again in the next run while the others go on.
      continue;
    }
    // Progress must not be stored once the session has ended, since it belongs to the member who
    // was signed in.
    session.throwIfAborted();
    written.add(id);
    keep();
  }
}

const runInOrder = sessionQueue();

/** Writes new workouts to the phone's health app, each one once. */
export const exportWorkouts = (): Promise<void> => runInOrder(exportNew);
