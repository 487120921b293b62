import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { ApiStatusError, isClientError, isSuccess } from '#api/request/response.ts';
import { ALREADY_RECEIVED } from '#api/responses/activities.ts';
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
import { change } from '#models/kernel/record.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { currentSession } from '#store/session.ts';

// A workout is uploaded in parts. The store marks each uploaded part, so an interrupted upload
// continues with the first missing one.

interface Part {
  readonly record: { readonly isUploaded: boolean };
  readonly send: () => Promise<ApiResponse>;
}

/** True if the server has the part, possibly from an earlier request whose response was lost. */
const isReceived = (response: ApiResponse): boolean =>
  isSuccess(response) || response.statusCode === ALREADY_RECEIVED;

/** Lists the parts in the order that the server requires. */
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
        const response = await apiPost(endpoints.heartRates, { params, body: figures });
        if (!isReceived(response)) return response;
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

/** True if the body has a reason. Without one, the response may come from a gateway. */
const hasReason = ({ body }: ApiResponse): boolean =>
  isJsonObject(body) && Object.keys(body).length > 0;

/** True if the server will never accept this part. After a new sign-in, it may. */
const isRefusedForGood = (response: ApiResponse): boolean =>
  isClientError(response) &&
  hasReason(response) &&
  ![401, 403, ALREADY_RECEIVED].includes(response.statusCode);

function refreshHistory(userId: string): void {
  const params = { userId };
  void apiRequest(endpoints.workoutSummaries, { params, query: { skipHealthKitSync: true } });
  void apiRequest(endpoints.activityFeed, { params });
}

async function sendMissingParts(id: string, session: AbortSignal): Promise<void> {
  let last: object | undefined;
  while (!session.aborted) {
    // Read the store again for each part, because the member may have finished another set.
    const activity = selectFromStore((state) => state.workoutActivities?.get(id));
    if (!activity) return;
    const part = partsOf(activity).find((one) => one?.record.isUploaded === false);
    if (!part) {
      if (!activity.complete) return;
      refreshHistory(activity.skeleton.userId);
      storeActions().clearWorkoutActivity(id);
      return;
    }
    if (part.record === last)
      throw new Error('An uploaded part of a workout was not marked as uploaded');
    last = part.record;
    const response = await part.send();
    if (part.record === activity.heartRateData && isRefusedForGood(response)) {
      // Continue without the heart rates, because a refused workout is deleted.
      reportNonServerError(new ApiStatusError(response));
      storeActions().addHeartRateData(change(activity.heartRateData, { isUploaded: true }));
    } else if (!isReceived(response)) throw new ApiStatusError(response);
    if (part.record === activity.complete && isDeleted(response)) {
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

/** Uploads the missing parts of a workout. Returns the pending upload if there is one. */
export function uploadWorkoutActivityOnce(id: string): Promise<void> {
  const running = inFlightUploads.get(id);
  if (running && !running.session.aborted) return running.result;
  const session = currentSession();
  // Remove the upload as soon as it ends, because sets that are recorded afterwards need a new one.
  const end = () => {
    if (inFlightUploads.get(id)?.result === result) inFlightUploads.delete(id);
  };
  const result = sendMissingParts(id, session).finally(end);
  inFlightUploads.set(id, { session, result });
  return result;
}

/**
 * Uploads all workouts that are saved on this phone, and deletes those that the server will never
 * accept.
 */
export async function retryPendingWorkoutUploads(): Promise<void> {
  if (!hasNetworkConnection()) return;
  const session = currentSession();
  const ids = selectFromStore((state) => [...(state.workoutActivities?.keys() ?? [])]);
  for (const id of ids) {
    if (session.aborted) return;
    try {
      // Upload one after the other, because a workout may depend on earlier ones.
      await uploadWorkoutActivityOnce(id);
    } catch (error) {
      reportNonServerError(error);
      if (error instanceof ApiStatusError && isRefusedForGood(error.response))
        storeActions().clearWorkoutActivity(id);
    }
  }
}
