/*
 * Collects the parts of a workout as a phone sends them, and turns them into an entry of the
 * member's history. The skeleton has to come first, because sets and the completion are answered
 * with notFound until a recording exists. The completion builds the history entry, removes the
 * matching plan and may end the program. Recordings stay in the member's map afterwards, so a
 * repeated request still finds its data. Calories are added to an existing history entry, so they
 * have to follow the completion.
 */
import { endpoints } from '#api/endpoints.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import {
  WorkoutActivityComplete,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { BurnedCalories } from '#models/activity/workoutHistory.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Workout, WorkoutType } from '#models/catalogue/workout.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { MockDatabase } from '../data/database.ts';
import { wallClockIn } from '../data/days.ts';
import { groupBy } from '../data/lists.ts';
import type { Attempt } from '../data/members/lifting.ts';
import type { Member, Recording } from '../data/members/member.ts';
import { newestFirst } from '../data/members/past.ts';
import { perform } from '../data/members/training.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { handler, jsonResponse, noContent, notFound } from './handler.ts';
import { findWorkout } from './workouts.ts';

const recordingOf = ({ member, params }: MockRequest): Recording | undefined =>
  member.recordings.get(params['workoutActivityId']!);

/**
 * Returns the recorded workout with the sets that were done. If it isn't in the catalogue or among
 * custom workouts, it is created from the data in the recording.
 */
function workoutOf(db: MockDatabase, { skeleton, sets }: Recording): Workout {
  const { workoutId, workoutType, contentCard } = skeleton;
  // The catalogue version is preferred. The fallback has only what the recording knows, with the
  // target area "other" if the card names none.
  const known = findWorkout(db, workoutId);
  const workout =
    known ??
    Workout.make({
      id: workoutId,
      title: contentCard.workoutTitle,
      type: WorkoutType.read(workoutType),
      targetArea: contentCard.targetArea ?? 'other',
      assetId: contentCard.assetId,
    });
  // Sides of one set share a setId, while a set without one forms its own group. For example, two
  // activities with the setId "s" and one without a setId become two sets, the first with two
  // recorded sides.
  const done = groupBy(sets, ({ setId, id }) => setId ?? id);
  return { ...workout, sets: Array.from(done.values(), asAttempt) };
}

/** Combines the sides of a set, which the phone sends separately. */
const asAttempt = (sides: readonly WorkoutSetActivity[]): Attempt => ({
  ...WorkoutSet.read(WorkoutSetActivity.write(sides[0]!)),
  recorded: sides,
});

/** Converts a finished recording to a history entry. */
function historyOf(
  db: MockDatabase,
  recording: Recording,
  strength: number,
  end: WorkoutActivityComplete,
): WorkoutHistory {
  // The ids are taken out of the skeleton because the history entry uses them under other names or
  // passes them to perform.
  const { userId, workoutActivityId, workoutId, ...skeleton } = recording.skeleton;
  const workout = { ...workoutOf(db, recording), duration: end.totalDuration };
  // A workout that findWorkout doesn't know has no planned sets, so it counts as completed however
  // few sets were done. With 12 planned sets, 11 done sets are not enough; both sides of a set
  // count as one.
  const planned = findWorkout(db, workoutId)?.sets ?? [];
  const performance = { userId, begin: skeleton.beginTime, strength };
  // The result of perform comes first, so that the values reported by the phone replace the
  // calculated ones.
  return {
    ...perform(workout, performance, db.catalogue),
    id: workoutActivityId,
    isGuidedWorkout: skeleton.contentCard.isGuidedWorkout,
    timeUnderTension: end.activeDuration,
    endTime: end.endTime,
    completed: workout.sets!.length >= planned.length,
    programEnrollmentId: skeleton.programEnrollmentId,
  };
}

/** Completes the program if this was its last workout. */
function endProgram(
  { catalogue }: MockDatabase,
  member: Member,
  { programEnrollmentId }: WorkoutHistory,
) {
  const enrollment = member.enrollments.find(({ id }) => id === programEnrollmentId);
  // This also covers workouts outside a program, for which no enrollment is found. An enrollment
  // that has already ended keeps its endedAt.
  if (enrollment?.status !== 'started') return;
  const done = member.history.filter((one) => one.programEnrollmentId === enrollment.id);
  // The program is open while one of its workouts has no history entry from this enrollment.
  // Entries from an earlier enrollment in the same program don't count, and repeating a workout
  // doesn't replace a missing one.
  const isOpen = catalogue.workouts.some(
    ({ id, programId }) =>
      programId === enrollment.programId && !done.some(({ workoutId }) => workoutId === id),
  );
  if (isOpen) return;
  const ended = { ...enrollment, status: 'completed', endedAt: now() } as const;
  member.enrollments = member.enrollments.map((one) => (one === enrollment ? ended : one));
}

/** Removes the completed workout from the plans for that day. */
function dropPlan(member: Member, { workoutId, utcTimestamp }: WorkoutHistory): void {
  // Plans for the same workout on other days are kept.
  const day = dayOf(utcTimestamp);
  member.plans = member.plans.filter(
    ({ signUp }) => signUp.workoutId !== workoutId || dayOf(signUp.plannedDate!) !== day,
  );
}

/**
 * Stores the finished workout once and returns what the phone sent, even if nothing was stored.
 * The phone can therefore repeat the request if it missed the response.
 */
function complete(request: MockRequest): MockResponse {
  const { db, member, headers, body } = request;
  const recording = recordingOf(request);
  if (!recording) return notFound;
  const end = WorkoutActivityComplete.read(body);
  const isKnown = member.history.some(({ id }) => id === recording.skeleton.workoutActivityId);
  // A repeated completion must not add a second entry or reset the reactions, and a discarded
  // workout leaves no entry at all.
  if (!end.discarded && !isKnown) {
    const { beginTime } = recording.skeleton;
    // The local time is calculated from the start of the workout, not from the arrival of the
    // request, with UTC if the phone names no time zone.
    const history = {
      ...historyOf(db, recording, member.strength, end),
      localTimestamp: wallClockIn(headers.get('Time-Zone') ?? 'UTC', beginTime),
    };
    // Phones that were offline can send a workout weeks later.
    member.history = newestFirst([history, ...member.history]);
    db.reactions.set(history.id, new Map()); // no generated reactions
    dropPlan(member, history);
    // This has to run after the new entry is in the history. Otherwise the workout just finished
    // would still look open, and the program would never end with it.
    endProgram(db, member, history);
  }
  return jsonResponse(WorkoutActivityComplete, end);
}

function keepCalories(request: MockRequest): MockResponse {
  const { member, params, body } = request;
  const calories = [BurnedCalories.read(body)];
  const id = params['workoutActivityId'];
  // An unknown id changes no entry, and the calories are still returned. Sending them again
  // replaces the earlier value, because the list always has one element.
  member.history = member.history.map((one) => (one.id === id ? { ...one, calories } : one));
  return jsonResponse(BurnedCalories, calories[0]!);
}

/**
 * Phones send a workout in several requests. They keep each part until the server has returned it.
 */
export const recordingHandlers = [
  handler(endpoints.workoutActivitySkeleton, 'post', ({ member, body }) => {
    const skeleton = WorkoutActivitySkeleton.read(body);
    const known = member.recordings.get(skeleton.workoutActivityId);
    // A skeleton that is sent again replaces the old one but keeps the sets received so far.
    member.recordings.set(skeleton.workoutActivityId, { skeleton, sets: known?.sets ?? [] });
    return jsonResponse(WorkoutActivitySkeleton, skeleton);
  }),
  handler(endpoints.workoutSetActivity, 'post', (request) => {
    const recording = recordingOf(request);
    if (!recording) return notFound;
    const set = WorkoutSetActivity.read(request.body);
    // A set that is sent again replaces the one with the same id and moves to the end, so it isn't
    // counted twice.
    const others = recording.sets.filter(({ id }) => id !== set.id);
    request.member.recordings.set(set.workoutActivityId, { ...recording, sets: [...others, set] });
    return jsonResponse(WorkoutSetActivity, set);
  }),
  handler(endpoints.workoutActivityComplete, 'put', complete),
  handler(endpoints.workoutActivityCalories, 'post', keepCalories),
  handler(endpoints.workoutActivity, 'delete', ({ member, params }) => {
    const id = params['id']!;
    // Only workouts in the history can be deleted; a recording that was never completed is kept.
    if (!member.history.some((one) => one.id === id)) return notFound;
    member.history = member.history.filter((one) => one.id !== id);
    // Without the recording, a late completion is answered with notFound and can't bring the
    // deleted workout back.
    member.recordings.delete(id);
    return noContent;
  }),
];
