import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { TriggeredFeedbackEntry } from '#models/activity/formFeedback.ts';
import { KeypointMarkerSide } from '#models/devices/pose.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, jsonAt, textAt } from '#models/kernel/json.ts';

/** What was wrong in one repetition, as the cloud writes it: about the moment and the side in the middle. */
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

/** What can be shown at its moment comes first, then what is surest. */
export const compareTriggeredFeedback = (
  one: TriggeredFeedbackEntry,
  other: TriggeredFeedbackEntry,
): number =>
  Number(one.timeInMs === undefined) - Number(other.timeInMs === undefined) ||
  other.score - one.score;

interface Repeated {
  readonly repNumber: number;
  readonly triggerId: string;
  readonly triggerGroupId?: string | undefined;
}

/** Each mistake once, and one for each repetition: the first of a list. */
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

/** The cues to a set's films, the most useful ones first. */
export async function fetchTriggeredFeedback(
  setActivityId: string,
): Promise<readonly TriggeredFeedbackEntry[]> {
  const { body } = succeeded(
    await apiRequest(endpoints.triggeredFeedback, { params: { setActivityId } }),
  );
  if (!Array.isArray(body)) throw new Error('The feedback is no list');
  const entries = body.map(decodeTriggeredFeedbackEntry).toSorted(compareTriggeredFeedback);
  return withoutRepeats(entries, (entry) => entry);
}
