/*
 * Receives a workout from the phone in parts and turns it into a history entry. The skeleton opens
 * a recording on the member, each set is added to it, and completing it builds the entry, drops
 * the matching plan and may finish the program. Sets and completion need the skeleton first and
 * answer notFound without it. Parts may arrive more than once, so skeletons and sets replace their
 * earlier versions, and a completed workout is entered in the history once.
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
import { now } from '#models/kernel/dateTime.ts';
import { dayOfMoment, wallClockIn } from '../worlds/days.ts';
import { groupBy } from '../worlds/lists.ts';
import type { Attempt } from '../worlds/members/lifting.ts';
import type { Member, Recording } from '../worlds/members/member.ts';
import { newestFirst } from '../worlds/members/past.ts';
import { perform } from '../worlds/members/training.ts';
import type { World } from '../worlds/world.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound, say } from './row.ts';
import { findWorkout } from './workouts.ts';

const recordingOf = ({ member, params }: Call): Recording | undefined =>
  member.recordings.get(params['workoutActivityId']!);

/**
 * Returns the recorded workout with the sets that were done. If it isn't in the catalog or among
 * custom workouts, it is created from the data in the recording.
 */
function workoutOf(world: World, { skeleton, sets }: Recording): Workout {
  const { workoutId, workoutType, contentCard } = skeleton;
  const known = findWorkout(world, workoutId);
  const workout =
    known ??
    Workout.make({
      id: workoutId,
      title: contentCard.workoutTitle,
      type: WorkoutType.read(workoutType),
      targetArea: contentCard.targetArea ?? 'other',
      assetId: contentCard.assetId,
    });
  // Sides that share a setId become one attempt: a left and a right side with the same setId count
  // as one set, not two. A set without a setId is grouped under its own id and stands alone.
  const done = groupBy(sets, ({ setId, id }) => setId ?? id);
  // The recorded sets replace the planned ones, so the result holds what was done and not what was
  // intended.
  return { ...workout, sets: Array.from(done.values(), asAttempt) };
}

/** Combines the sides of a set, which the phone sends separately. */
const asAttempt = (sides: readonly WorkoutSetActivity[]): Attempt => ({
  ...WorkoutSet.read(WorkoutSetActivity.write(sides[0]!)),
  recorded: sides,
});

/** Converts a finished recording to a history entry. */
function historyOf(
  world: World,
  recording: Recording,
  strength: number,
  end: WorkoutActivityComplete,
): WorkoutHistory {
  const { userId, workoutActivityId, workoutId, ...skeleton } = recording.skeleton;
  // The recorded duration takes the place of the planned one before the performance is worked out.
  const workout = { ...workoutOf(world, recording), duration: end.totalDuration };
  // The plan is looked up again because the workout above already holds the recorded sets. With 12
  // planned sets, 10 attempts leave the entry uncompleted and 12 complete it. A workout that isn't
  // found has no plan and always counts as completed.
  const planned = findWorkout(world, workoutId)?.sets ?? [];
  const performance = { userId, begin: skeleton.beginTime, strength };
  // The keys after the spread override what perform returns, so the entry carries the phone's
  // activity id, which later requests use to find it.
  return {
    ...perform(workout, performance, world.catalogue),
    id: workoutActivityId,
    isGuidedWorkout: skeleton.contentCard.isGuidedWorkout,
    timeUnderTension: end.activeDuration,
    endTime: end.endTime,
    completed: workout.sets!.length >= planned.length,
    programEnrollmentId: skeleton.programEnrollmentId,
  };
}

/** Completes the program if this was its last workout. */
function endProgram({ catalogue }: World, member: Member, { programEnrollmentId }: WorkoutHistory) {
  const enrollment = member.enrollments.find(({ id }) => id === programEnrollmentId);
  // Also covers workouts outside a program, for which no enrollment is found. An enrollment that
  // has already ended keeps its end date.
  if (enrollment?.status !== 'started') return;
  // Expects the new entry to be in the history already. Each workout of the program needs at least
  // one entry under this enrollment, so doing one workout twice doesn't make up for another that
  // is still open.
  const done = member.history.filter((one) => one.programEnrollmentId === enrollment.id);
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
  // Compares days, not times: a workout planned for the evening and done in the morning is
  // dropped, while the same workout planned for tomorrow stays.
  const day = dayOfMoment(utcTimestamp);
  member.plans = member.plans.filter(
    ({ signUp }) => signUp.workoutId !== workoutId || dayOfMoment(signUp.plannedDate!) !== day,
  );
}

function complete(call: Call): Answer {
  const { world, member, headers, body } = call;
  const recording = recordingOf(call);
  if (!recording) return notFound;
  const end = WorkoutActivityComplete.read(body);
  // A phone that missed the reply sends the request again. The second time the entry exists, so
  // the history stays as it is and the phone still gets its answer.
  const isKnown = member.history.some(({ id }) => id === recording.skeleton.workoutActivityId);
  if (!end.discarded && !isKnown) {
    const { beginTime } = recording.skeleton;
    const history = {
      ...historyOf(world, recording, member.strength, end),
      localTimestamp: wallClockIn(headers.get('Time-Zone') ?? 'UTC', beginTime),
    };
    // Phones that were offline can send a workout weeks later.
    member.history = newestFirst([history, ...member.history]);
    world.reactions.set(history.id, new Map()); // no generated reactions
    dropPlan(member, history);
    // Must follow the change to the history, or the last workout would still look open and the
    // program would never end.
    endProgram(world, member, history);
  }
  return say(WorkoutActivityComplete, end);
}

function keepCalories(call: Call): Answer {
  const { member, params, body } = call;
  const calories = [BurnedCalories.read(body)];
  const id = params['workoutActivityId'];
  // An id that isn't in the history changes nothing, and the calories are returned all the same.
  member.history = member.history.map((one) => (one.id === id ? { ...one, calories } : one));
  return say(BurnedCalories, calories[0]!);
}

/**
 * Phones send a workout in several requests. They keep each part until the server has returned it.
 */
export const recordingAnswers = [
  answer(endpoints.workoutActivitySkeleton, 'post', ({ member, body }) => {
    const skeleton = WorkoutActivitySkeleton.read(body);
    const known = member.recordings.get(skeleton.workoutActivityId);
    // Sending the skeleton again keeps the sets that have already arrived.
    member.recordings.set(skeleton.workoutActivityId, { skeleton, sets: known?.sets ?? [] });
    return say(WorkoutActivitySkeleton, skeleton);
  }),
  answer(endpoints.workoutSetActivity, 'post', (call) => {
    const recording = recordingOf(call);
    if (!recording) return notFound;
    const set = WorkoutSetActivity.read(call.body);
    // A set sent twice replaces its earlier version and moves to the end of the list.
    const others = recording.sets.filter(({ id }) => id !== set.id);
    call.member.recordings.set(set.workoutActivityId, { ...recording, sets: [...others, set] });
    return say(WorkoutSetActivity, set);
  }),
  answer(endpoints.workoutActivityComplete, 'put', complete),
  answer(endpoints.workoutActivityCalories, 'post', keepCalories),
  answer(endpoints.workoutActivity, 'delete', ({ member, params }) => {
    const id = params['id']!;
    // Only workouts in the history can be deleted. The recording goes too, so completing that
    // activity again answers notFound unless its skeleton is sent anew.
    if (!member.history.some((one) => one.id === id)) return notFound;
    member.history = member.history.filter((one) => one.id !== id);
    member.recordings.delete(id);
    return done;
  }),
];
