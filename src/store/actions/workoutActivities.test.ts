/*
 * Runs the workout recording actions through a real store and checks which records remain. Each
 * test starts with a fresh store, sends parts of one or more workouts, and then reads the state
 * directly or through a selector. The models are cast from the few fields that these tests need.
 */
import { beforeEach, expect, test } from 'vitest';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type {
  WorkoutActivityComplete,
  WorkoutActivitySkeleton,
} from '#models/activity/workoutActivity.ts';
import { now } from '#models/kernel/dateTime.ts';
import { createStore } from '../createStore.ts';
import { newAppState } from '../newAppState.ts';
import { selectInterruptedWorkout, selectPendingWorkoutActivities } from '../workoutActivities.ts';
import { actions } from './table.ts';

const skeletonOf = (workoutActivityId: string, isUploaded = false) =>
  ({
    workoutActivityId,
    workoutId: 'legs',
    beginTime: now(),
    isUploaded,
  }) as WorkoutActivitySkeleton;
const setOf = (workoutActivityId: string, id: string, repetition = 1) =>
  ({ workoutActivityId, id, repetition, isUploaded: true }) as WorkoutSetActivity;
const completionOf = (workoutActivityId: string, isUploaded: boolean) =>
  ({ workoutActivityId, isUploaded }) as WorkoutActivityComplete;

const newStore = () => createStore(newAppState(), actions);
let store = newStore();
beforeEach(() => void (store = newStore()));
/**
 * Reads the `store` variable at each call, so it sees the store made for the current test.
 */
const recorded = (id: string) => store.getState().workoutActivities?.get(id);

test('saveWorkoutSetActivity replaces an earlier version of a set, and moves it to the end', () => {
  store.actions.startWorkoutActivity(skeletonOf('monday'));
  store.actions.saveWorkoutSetActivity(setOf('monday', 'squat'));
  store.actions.saveWorkoutSetActivity(setOf('monday', 'lunge'));
  store.actions.saveWorkoutSetActivity(setOf('monday', 'squat', 2));
  // No workout with this id was started, so the set must be dropped and must not create a record.
  store.actions.saveWorkoutSetActivity(setOf('unknown', 'press'));
  // Starting the ongoing workout again returns no changes. A new record here would lose the saved
  // sets.
  store.actions.startWorkoutActivity(skeletonOf('monday'));
  expect(recorded('monday')?.workoutSetActivities).toEqual([
    setOf('monday', 'lunge'),
    setOf('monday', 'squat', 2),
  ]);
  expect(recorded('unknown')).toBeUndefined();
});

test('startWorkoutActivity keeps the previous workout, and the new one can be resumed', () => {
  store.actions.startWorkoutActivity(skeletonOf('monday'));
  store.actions.startWorkoutActivity(skeletonOf('tuesday'));
  // This has no effect, because tuesday is in progress. Monday can be deleted below, because it
  // stopped being the current workout when tuesday started.
  store.actions.clearWorkoutActivity('tuesday');
  expect(selectInterruptedWorkout(store.getState())?.activity).toBe(recorded('tuesday'));
  expect([...store.getState().workoutActivities!.keys()]).toEqual(['monday', 'tuesday']);
  store.actions.clearWorkoutActivity('monday');
  expect([...store.getState().workoutActivities!.keys()]).toEqual(['tuesday']);
});

// The record goes only if a completion exists and all parts are uploaded, or if the call is
// forced. In the first row no completion is recorded, so `isUploaded` has no effect there.
test.each([
  { isComplete: false, isUploaded: true, isForced: false, stays: true },
  { isComplete: true, isUploaded: false, isForced: false, stays: true },
  { isComplete: true, isUploaded: true, isForced: false, stays: false },
  { isComplete: false, isUploaded: false, isForced: true, stays: false },
])(
  'clearOngoingWorkoutActivity ends a workout: %o',
  ({ isComplete, isUploaded, isForced, stays }) => {
    // The skeleton is uploaded in each row, so the completion or the force flag decides the
    // result.
    store.actions.startWorkoutActivity(skeletonOf('monday', true));
    if (isComplete) store.actions.completeWorkoutActivity(completionOf('monday', isUploaded));
    store.actions.clearOngoingWorkoutActivity({ workoutActivityId: 'monday', isForced });
    expect(store.getState().ongoingWorkoutActivityId).toBeUndefined();
    expect(recorded('monday') !== undefined).toBe(stays);
  },
);

test('selectPendingWorkoutActivities returns workouts until all their parts are uploaded', () => {
  // This workout has no completion, but its skeleton and its set are uploaded, so nothing of it is
  // pending.
  store.actions.startWorkoutActivity(skeletonOf('safe', true));
  store.actions.saveWorkoutSetActivity(setOf('safe', 'squat'));
  store.actions.startWorkoutActivity(skeletonOf('pending', true));
  store.actions.completeWorkoutActivity(completionOf('pending', false));
  expect(selectPendingWorkoutActivities(store.getState())).toEqual([recorded('pending')]);
});
