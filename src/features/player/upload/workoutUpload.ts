import { endpoints } from '#api/endpoints.ts';
import { ApiStatusError, succeeded } from '#api/request/answer.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { HeartRateValue } from '#models/activity/heartRate.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import {
  WorkoutActivityCalories,
  WorkoutActivityComplete,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { isJsonObject } from '#models/kernel/json.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';

// The server takes a workout in parts. The store marks each one that has arrived, so whatever ends an
// upload (a lost connection, a killed app), the next one goes on with the first part that is missing.

interface Part {
  readonly record: { readonly isUploaded: boolean };
  readonly send: () => Promise<ApiResponse>;
}

/** In the order in which the server takes them. */
function partsOf(activity: WorkoutActivity): readonly (Part | undefined)[] {
  const { skeleton, workoutSetActivities, heartRateData, complete, calories } = activity;
  const { userId, workoutActivityId } = skeleton;
  const params = { userId, workoutActivityId };
  return [
    {
      record: skeleton,
      send: () =>
        apiPost(endpoints.workoutActivitySkeleton, {
          params: { userId },
          body: WorkoutActivitySkeleton.write(skeleton),
        }),
    },
    ...workoutSetActivities.map((set) => ({
      record: set,
      send: () =>
        apiPost(endpoints.workoutSetActivity, { params, body: WorkoutSetActivity.write(set) }),
    })),
    heartRateData && {
      record: heartRateData,
      send: async () => {
        const { maxHeartRate, avgHeartRate, minHeartRate, heartRateSource } = heartRateData;
        const figures = { maxHeartRate, avgHeartRate, minHeartRate, heartRateSource };
        succeeded(await apiPost(endpoints.heartRates, { params, body: figures }));
        const body = heartRateData.heartRates.map((value) => HeartRateValue.write(value));
        return apiPost(endpoints.workoutActivityHeartRateMeasurments, { params, body });
      },
    },
    complete && {
      record: complete,
      send: () =>
        apiPut(endpoints.workoutActivityComplete, {
          params,
          body: WorkoutActivityComplete.write(complete),
        }),
    },
    calories && {
      record: calories,
      send: () =>
        apiPost(endpoints.workoutActivityCalories, {
          params,
          body: WorkoutActivityCalories.write(calories),
        }),
    },
  ];
}

const isDeleted = ({ body }: ApiResponse): boolean =>
  isJsonObject(body) && (body['deletedAt'] ?? null) !== null;

function refreshHistory(userId: string): void {
  const params = { userId };
  void apiRequest(endpoints.workoutSummaries, { params, query: { skipHealthKitSync: true } });
  void apiRequest(endpoints.activityFeed, { params });
}

async function sendMissingParts(id: string, session: AbortSignal): Promise<void> {
  let last: object | undefined;
  while (!session.aborted) {
    // Read anew each time: the member may have finished another set meanwhile.
    const activity = selectFromStore((state) => state.workoutActivities?.get(id));
    if (!activity) return;
    const part = partsOf(activity).find((one) => one?.record.isUploaded === false);
    if (!part) {
      if (!activity.complete) return;
      refreshHistory(activity.skeleton.userId);
      storeActions().clearWorkoutActivity(id);
      return;
    }
    if (part.record === last) throw new Error('A part of a workout has arrived without its mark');
    last = part.record;
    const answer = succeeded(await part.send());
    if (part.record === activity.complete && isDeleted(answer)) {
      storeActions().clearWorkoutActivity(id);
      return;
    }
  }
}

interface Upload {
  readonly session: AbortSignal;
  readonly result: Promise<void>;
}

const inFlightUploads = new Map<string, Upload>();

/** Sends what the server lacks of a workout. Who asks again meanwhile waits for the same upload. */
export function uploadWorkoutActivityOnce(id: string): Promise<void> {
  const running = inFlightUploads.get(id);
  if (running && !running.session.aborted) return running.result;
  const session = currentSession();
  // Not a moment later: a set that is recorded by then needs another upload.
  const end = () => {
    if (inFlightUploads.get(id)?.result === result) inFlightUploads.delete(id);
  };
  const result = sendMissingParts(id, session).finally(end);
  inFlightUploads.set(id, { session, result });
  return result;
}

/** What a server says no to for good: not for want of a session, nor because it has no time now. */
function isRefusedForGood(error: unknown): boolean {
  if (!(error instanceof ApiStatusError) || error.response.isLocal) return false;
  const { statusCode } = error.response;
  return statusCode >= 400 && statusCode < 500 && ![401, 403, 408, 429].includes(statusCode);
}

/** Sends all workouts that wait on this device, and drops those that no server will ever take. */
export async function retryPendingWorkoutUploads(): Promise<void> {
  if (!hasNetworkConnection()) return;
  const session = currentSession();
  const ids = selectFromStore((state) => [...(state.workoutActivities?.keys() ?? [])]);
  for (const id of ids) {
    if (session.aborted) return;
    try {
      // One after the other: the latest workout may need what the earlier ones have changed.
      await uploadWorkoutActivityOnce(id);
    } catch (error) {
      reportNonServerError(error);
      if (isRefusedForGood(error)) storeActions().clearWorkoutActivity(id);
    }
  }
}
