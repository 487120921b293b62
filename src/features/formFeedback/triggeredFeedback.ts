import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { TriggeredFeedbackWithGroup } from '#models/activity/formFeedback.ts';
import { compareTriggeredFeedback, TriggeredFeedbackEntry } from '#models/activity/formFeedback.ts';
import type { AppState } from '#models/AppState.ts';
import { KeypointMarkerSide } from '#models/devices/pose.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, jsonAt, textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';

/**
 * Parses feedback about one rep. In the response, the time and the side are in the nested object
 * `repMetaData`.
 */
export function decodeTriggeredFeedbackEntry(json: Json): TriggeredFeedbackEntry {
  const feedback = jsonAt(json, 'triggeredFeedback');
  const moment = jsonAt(feedback, 'repMetaData');
  const side = textAt(moment, 'side');
  return TriggeredFeedbackEntry.read({
    ...(isJsonObject(feedback) ? feedback : {}),
    timeInMs: jsonAt(moment, 'timeInMs'),
    side: KeypointMarkerSide.values.find((one) => one === side),
    feedbackCategory: textAt(json, 'feedbackCategory') ?? textAt(json, 'feedbackGroup') ?? '',
    score: jsonAt(json, 'score'),
  });
}

interface Repeated {
  readonly repNumber: number;
  readonly triggerId: string;
  readonly triggerGroupId?: string | undefined;
}

/** Returns the first entry for each mistake, and then the first one for each rep. */
export function withoutRepeats<T>(
  entries: readonly T[],
  read: (entry: T) => Repeated,
): readonly T[] {
  const seen = new Set<string>();
  const reps = new Set<number>();
  return entries
    .filter((entry) => {
      const { triggerId, triggerGroupId = triggerId } = read(entry);
      if (seen.has(triggerId) || seen.has(triggerGroupId)) return false;
      seen.add(triggerId).add(triggerGroupId);
      return true;
    })
    .filter((entry) => {
      const { repNumber } = read(entry);
      return !reps.has(repNumber) && reps.add(repNumber);
    });
}

/** Returns the feedback to show with a clip. The list must begin with the most useful entries. */
export const mostUseful = (feedback: readonly ShownFeedback[]): readonly ShownFeedback[] =>
  withoutRepeats(feedback, (one) => one);

/** Feedback from the server or from the store, which doesn't contain the time and the side. */
export type ShownFeedback = Omit<TriggeredFeedbackWithGroup, 'id' | 'setActivityId'> &
  Pick<TriggeredFeedbackEntry, 'feedbackCategory' | 'score'> &
  Partial<Pick<TriggeredFeedbackEntry, 'timeInMs' | 'side' | 'triggeredAt'>>;

export const rememberedFeedback = (
  { feedbackBySetActivityId: feedback }: AppState,
  setActivityId: string,
): readonly ShownFeedback[] =>
  (feedback.get(setActivityId) ?? []).map(
    ({ triggeredFeedback, feedbackCategory = '', score }) => ({
      ...triggeredFeedback,
      feedbackCategory,
      score,
    }),
  );

async function requestFeedback(setActivityId: string): Promise<readonly ShownFeedback[]> {
  const { body } = assertSuccess(
    await apiRequest(endpoints.triggeredFeedback, { params: { setActivityId } }),
  );
  if (!Array.isArray(body)) throw new Error('The feedback must be a list');
  return body.toSorted(compareTriggeredFeedback).map(decodeTriggeredFeedbackEntry);
}

/**
 * Returns the feedback to show with the clips of a set. If the request fails, uses the saved
 * feedback, so that cached clips play without a connection.
 */
export async function fetchTriggeredFeedback(
  setActivityId: string,
): Promise<readonly ShownFeedback[]> {
  const entries = await requestFeedback(setActivityId).catch((error: unknown) => {
    reportNonServerError(error);
    return selectFromStore((state) => rememberedFeedback(state, setActivityId));
  });
  return mostUseful(entries);
}
