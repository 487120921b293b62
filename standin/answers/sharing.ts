/*
 * Lets members share custom workouts and import shared ones, and handles reports and the checking
 * of texts. Sharing puts a record with a snapshot of the workout into the world's
 * `sharedWorkouts`. Reading and importing find that record by its id, so they answer 404 until the
 * workout has been shared. The import works from the snapshot and not from the sharer's current
 * workout.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { now } from '#models/kernel/dateTime.ts';
import { isJsonObject, jsonAt } from '#models/kernel/json.ts';
import { ReportingReasonCategory } from '#models/social/member.ts';
import { SharingRecord } from '#models/social/sharing.ts';
import type { Call } from './row.ts';
import { answer, done, notFound, refused, say, sayAll } from './row.ts';

/** True if the text contains "darn", the only word that the mock server rejects. */
const isImproper = (text: unknown): boolean => typeof text === 'string' && /\bdarn\b/i.test(text);

const reasons = [
  ['offensive', 'Offensive or hateful'],
  ['unsafe', 'Unsafe movements'],
  ['personal', 'Somebody’s personal details'],
  ['spam', 'Spam'],
  ['other', 'Something else'],
].map(([name, display]) => ReportingReasonCategory.make({ id: `reason-${name}`, name, display }));

function share({ world, member, params, origin }: Call) {
  // Looks only among the sender's own workouts, so the id of another member's workout ends in a
  // 404.
  const workout = member.customWorkouts.find(({ id }) => id === params['userWorkoutId']);
  if (!workout) return notFound;
  if (isImproper(workout.title)) return refused('This workout may not be shared');
  const id = randomUUID();
  // One UUID ties everything together: for "abc", the map key and hash are "abc", the snapshot is
  // "snapshot-abc", and the link ends in "/custom-workout/abc".
  const record = SharingRecord.make({
    id,
    sharerUserId: member.userInfo.id,
    parentWorkoutId: workout.id,
    workoutSnapshotId: `snapshot-${id}`,
    workoutSnapshotHash: id,
    deepLinkUrl: `${origin}/custom-workout/${id}`,
    workoutSnapshot: { ...workout, id: `snapshot-${id}`, type: 'customSnapshot' },
  });
  world.sharedWorkouts.set(id, record);
  return say(SharingRecord, record);
}

/** Copies a shared workout to the member's custom workouts. */
function importShared({ world, member, params }: Call) {
  const shared = world.sharedWorkouts.get(params['sharingRecordId']!)?.workoutSnapshot;
  if (!shared) return notFound;
  // The fields after the spread must stay there to replace those of the snapshot. The new id keeps
  // a second import of the same record apart from the first.
  const workout: Workout = {
    ...shared,
    id: randomUUID(),
    type: 'custom',
    userId: member.userInfo.id,
    isImported: true,
    createdSource: 'sharedWorkout',
    publishedAt: now(),
  };
  member.customWorkouts = [workout, ...member.customWorkouts];
  return say(Workout, workout);
}

export const sharingAnswers = [
  answer(endpoints.shareWorkout, 'post', share),
  answer(endpoints.customWorkoutSharingRecord, 'get', ({ world, params }) => {
    const record = world.sharedWorkouts.get(params['sharingRecordId']!);
    return record ? say(SharingRecord, record) : notFound;
  }),
  answer(endpoints.importCustomWorkout, 'post', importShared),
  answer(endpoints.reportingReasonCategories, 'get', () =>
    sayAll(ReportingReasonCategory, reasons),
  ),
  answer(endpoints.reportIssue, 'post', ({ body }) =>
    jsonAt(body, 'reporterUserId') === undefined
      ? refused('reporterUserId is missing. Send null for an anonymous report.')
      : done,
  ),
  answer(endpoints.textModeration, 'post', ({ body }) => {
    // Without an object in "input", the result is empty. `{ title: 'Darn it', note: 'darned' }`
    // gives true for the title and false for the note, because only the whole word counts.
    const input = isJsonObject(body) && isJsonObject(body['input']) ? body['input'] : {};
    const found = Object.entries(input).map(([name, text]) => [name, isImproper(text)]);
    return { body: { result: Object.fromEntries(found) } };
  }),
];
