import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { saveHealthWorkout, workoutAuthorization } from '#host/healthStore.ts';
import { inTurn } from '#host/locks.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import { sendRemoteLog } from '#telemetry/remoteLog.ts';
import { healthWorkoutOf } from './healthWorkout.ts';

/** What the phone's health store has of a member's workouts. */
interface ExportRecord {
  /** When the first of them began. It gets no earlier ones. */
  readonly since: DateTime;
  readonly written: readonly string[];
  /** Those that it has not taken yet. */
  readonly missing: readonly string[];
}

/** Each member who uses the phone has a record of their own. */
const recordKey = (userId: string): string => `healthKitWorkoutHistory/${userId}`;

function readRecord(userId: string): ExportRecord | undefined {
  const saved = readPreference(recordKey(userId));
  return saved === undefined ? undefined : (JSON.parse(saved) as ExportRecord);
}

async function saveWorkout(id: string, answer: ApiResponse): Promise<boolean> {
  const attributes = { workoutId: textAt(answer.body, 'workoutId') ?? '', workoutActivityId: id };
  try {
    const workout = healthWorkoutOf(bodyOf(answer, WorkoutHistory));
    await saveHealthWorkout(workout);
    const isHRSynced = (workout.heartRateSamples ?? []).length > 0;
    sendRemoteLog('[HealthKit] saveWorkout - success', { ...attributes, isHRSynced });
    return true;
  } catch {
    sendRemoteLog('[HealthKit] saveWorkout - failed', attributes, 'error');
    return false;
  }
}

async function exportInTurn(session: AbortSignal): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (session.aborted || userId === undefined) return;
  if ((await workoutAuthorization()) !== 'sharingAuthorized') return;
  const histories = selectFromStore((state) => state.workoutHistories) ?? [];
  const own = histories.filter(({ activityType }) => activityType !== 'external').toReversed();
  const record = readRecord(userId);
  const since = record?.since ?? own.at(-1)?.utcTimestamp;
  if (since === undefined) return;
  const written = new Set(record?.written);
  const isNew = ({ id, utcTimestamp }: WorkoutHistory) => utcTimestamp >= since && !written.has(id);
  const missing = new Set([...(record?.missing ?? []), ...own.filter(isNew).map(({ id }) => id)]);
  const save = () => {
    const next: ExportRecord = { since, written: [...written], missing: [...missing] };
    writePreference(recordKey(userId), JSON.stringify(next));
  };
  save();
  for (const id of missing) {
    const answer = await apiRequest(endpoints.workoutSummary, { params: { userId, id } });
    if (session.aborted) return;
    const isDeleted = answer.statusCode === 404 && !answer.isLocal;
    if (!isSuccess(answer) && !isDeleted) {
      sendRemoteLog('[HealthKit] syncWorkouts - no workout history', {}, 'warn');
      return;
    }
    if (!isDeleted && !(await saveWorkout(id, answer))) continue;
    missing.delete(id);
    written.add(id);
    save();
  }
}

let lastPass: Promise<void> = Promise.resolve();

/** Writes the member's new workouts into the phone's health store, each of them once. */
export function exportWorkouts(): Promise<void> {
  const session = currentSession();
  const pass = lastPass.then(() => inTurn('health-export', () => exportInTurn(session)));
  lastPass = pass.catch(() => {});
  return pass;
}
