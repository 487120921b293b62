/*
 * Lets members share custom workouts and import those of others, and answers the related reports
 * and moderation requests. Sharing stores a record with a snapshot of the workout in the database,
 * under the id that also ends the deep link. Reading and importing look that id up again, so both
 * depend on an earlier share. An import works from the snapshot and not from the sharer's list.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { isJsonObject, jsonAt } from '#models/kernel/json.ts';
import { ReportingReasonCategory } from '#models/social/member.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import type { MockRequest } from './handler.ts';
import {
  errorResponse,
  handler,
  jsonListResponse,
  jsonResponse,
  noContent,
  notFound,
} from './handler.ts';

/** True if the text contains "darn", the only word that the mock server rejects. */
const isImproper = (text: unknown): boolean => typeof text === 'string' && /\bdarn\b/i.test(text);

const reasons = [
  ['offensive', 'Offensive or hateful'],
  ['unsafe', 'Unsafe movements'],
  ['personal', 'Somebody’s personal details'],
  ['spam', 'Spam'],
  ['other', 'Something else'],
].map(([name, display]) => ReportingReasonCategory.make({ id: `reason-${name}`, name, display }));

/**
 * Looks only among the member's own custom workouts, so an id from elsewhere gives a 404. The
 * title is checked before anything is stored, which means that a rejected workout leaves no
 * record.
 */
function share({ db, member, params, origin }: MockRequest) {
  const workout = member.customWorkouts.find(({ id }) => id === params['userWorkoutId']);
  if (!workout) return notFound;
  if (isImproper(workout.title)) return errorResponse('This workout may not be shared');
  const id = randomUUID();
  // One random id serves the record, the hash, the link and, with a prefix, the snapshot. The
  // source workout stays reachable through parentWorkoutId.
  const record = SharingRecord.make({
    id,
    sharerUserId: member.userInfo.id,
    parentWorkoutId: workout.id,
    workoutSnapshotId: `snapshot-${id}`,
    workoutSnapshotHash: id,
    deepLinkUrl: `${origin}/custom-workout/${id}`,
    workoutSnapshot: { ...workout, id: `snapshot-${id}`, type: 'customSnapshot' },
  });
  db.sharedWorkouts.set(id, record);
  return jsonResponse(SharingRecord, record);
}

/** Copies a shared workout to the member's custom workouts. */
function importShared({ db, member, params }: MockRequest) {
  const shared = db.sharedWorkouts.get(params['sharingRecordId']!)?.workoutSnapshot;
  if (!shared) return notFound;
  // The spread has to come first, so that the new id, owner and type replace those of the
  // snapshot. Each import creates another workout, even from the same record.
  const workout: Workout = {
    ...shared,
    id: randomUUID(),
    type: 'custom',
    userId: member.userInfo.id,
    isImported: true,
    createdSource: 'sharedWorkout',
    publishedAt: now(),
  };
  // The list is replaced by a new one with the import in front.
  member.customWorkouts = [workout, ...member.customWorkouts];
  return jsonResponse(Workout, workout);
}

export const sharingHandlers = [
  handler(endpoints.shareWorkout, 'post', share),
  handler(endpoints.customWorkoutSharingRecord, 'get', ({ db, params }) => {
    const record = db.sharedWorkouts.get(params['sharingRecordId']!);
    return record ? jsonResponse(SharingRecord, record) : notFound;
  }),
  handler(endpoints.importCustomWorkout, 'post', importShared),
  handler(endpoints.reportingReasonCategories, 'get', () =>
    jsonListResponse(ReportingReasonCategory, reasons),
  ),
  handler(endpoints.reportIssue, 'post', ({ body }) =>
    jsonAt(body, 'reporterUserId') === undefined
      ? errorResponse('reporterUserId is missing. Send null for an anonymous report.')
      : noContent,
  ),
  handler(endpoints.textModeration, 'post', ({ body }) => {
    // A body without an input object gives an empty result instead of an error.
    const input = isJsonObject(body) && isJsonObject(body['input']) ? body['input'] : {};
    // Each field is judged separately: a title "Darn it" gives true, a description "darned" gives
    // false, because only the whole word counts. Values that aren't text give false.
    const found = Object.entries(input).map(([name, text]) => [name, isImproper(text)]);
    return { body: { result: Object.fromEntries(found) } };
  }),
];
