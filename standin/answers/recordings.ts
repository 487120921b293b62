import { endpoints } from '#api/endpoints.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import {
  WorkoutActivityComplete,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { BurnedCalories, WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { dayOfMoment, wallClock } from '../worlds/days.ts';
import type { Member, Recording } from '../worlds/members/member.ts';
import { perform } from '../worlds/members/training.ts';
import type { World } from '../worlds/world.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound, say } from './row.ts';
import { findWorkout } from './workouts.ts';

const recordingOf = ({ member, params }: Call): Recording | undefined =>
  member.recordings.get(params['workoutActivityId']!);

/** What a finished recording looks like in the history. */
function historyOf(world: World, { skeleton, sets }: Recording, end: WorkoutActivityComplete) {
  const { userId, workoutId, beginTime, contentCard, programEnrollmentId } = skeleton;
  const workout = findWorkout(world, workoutId);
  const completed = sets.length >= (workout?.sets?.length ?? 0);
  const recorded = {
    id: skeleton.workoutActivityId,
    name: contentCard.workoutTitle,
    totalDuration: end.totalDuration,
    timeUnderTension: end.activeDuration,
    endTime: end.endTime,
    completed,
  };
  if (workout) {
    const performance = { userId, begin: beginTime, strength: 1, completed };
    const history = perform(workout, performance, world.catalogue);
    return { ...history, ...recorded, programEnrollmentId };
  }
  return WorkoutHistory.make({
    ...recorded,
    userId,
    workoutId,
    isInProgram: false,
    isGuidedWorkout: contentCard.isGuidedWorkout,
    utcTimestamp: beginTime,
    localTimestamp: wallClock(beginTime),
    targetArea: contentCard.targetArea ?? 'other',
    assetId: contentCard.assetId,
  });
}

/** What was planned for the day is done with it. */
function dropPlan(member: Member, { workoutId, utcTimestamp }: WorkoutHistory): void {
  const day = dayOfMoment(utcTimestamp);
  member.plans = member.plans.filter(
    ({ signUp }) => signUp.workoutId !== workoutId || dayOfMoment(signUp.plannedDate!) !== day,
  );
}

function complete(call: Call): Answer {
  const { world, member, body } = call;
  const recording = recordingOf(call);
  if (!recording) return notFound;
  const end = WorkoutActivityComplete.read(body);
  const isKnown = member.history.some(({ id }) => id === recording.skeleton.workoutActivityId);
  if (!end.discarded && !isKnown) {
    const history = historyOf(world, recording, end);
    member.history = [history, ...member.history];
    dropPlan(member, history);
  }
  return say(WorkoutActivityComplete, end);
}

function keepCalories(call: Call): Answer {
  const { member, params, body } = call;
  const calories = [BurnedCalories.read(body)];
  const id = params['workoutActivityId'];
  member.history = member.history.map((one) => (one.id === id ? { ...one, calories } : one));
  return say(BurnedCalories, calories[0]!);
}

/** A phone sends its workouts in pieces, and keeps each until the cloud has repeated it. */
export const recordingAnswers = [
  answer(endpoints.workoutActivitySkeleton, 'post', ({ member, body }) => {
    const skeleton = WorkoutActivitySkeleton.read(body);
    const known = member.recordings.get(skeleton.workoutActivityId);
    member.recordings.set(skeleton.workoutActivityId, { skeleton, sets: known?.sets ?? [] });
    return say(WorkoutActivitySkeleton, skeleton);
  }),
  answer(endpoints.workoutSetActivity, 'post', (call) => {
    const recording = recordingOf(call);
    if (!recording) return notFound;
    const set = WorkoutSetActivity.read(call.body);
    const others = recording.sets.filter(({ id }) => id !== set.id);
    call.member.recordings.set(set.workoutActivityId, { ...recording, sets: [...others, set] });
    return say(WorkoutSetActivity, set);
  }),
  answer(endpoints.workoutActivityComplete, 'put', complete),
  answer(endpoints.workoutActivityCalories, 'post', keepCalories),
  answer(endpoints.workoutActivity, 'delete', ({ member, params }) => {
    const id = params['id']!;
    member.history = member.history.filter((one) => one.id !== id);
    member.recordings.delete(id);
    return done;
  }),
];
