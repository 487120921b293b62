/*
 * Checks the hand-over between two members on one device: what the first one leaves must be
 * invisible to the second, and the unsent work must come back when the first signs in again. The
 * same scenario runs with a regular log-out and with a session that disappears without one.
 */
import { expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import { OngoingWorkoutState } from '#models/activity/workoutActivity.ts';
import type { AppState } from '#models/AppState.ts';
import { DraftWorkout } from '#models/builder/draft.ts';
import type { Program } from '#models/catalogue/program.ts';
import { HealthExport } from '#models/devices/health.ts';
import { now, seconds } from '#models/kernel/dateTime.ts';
import { newAppState } from '../newAppState.ts';
import { selectInterruptedWorkout } from '../workoutActivities.ts';
import { clearMember, startMemberState } from './member.ts';

const workout = (workoutActivityId: string, isUploaded: boolean) =>
  ({ skeleton: { workoutActivityId, isUploaded }, workoutSetActivities: [] }) as unknown;
/**
 * Three cases for what must survive: sent is uploaded and can go, unsent isn't uploaded, and begun
 * is uploaded but still in progress.
 */
const workoutActivities = new Map([
  ['sent', workout('sent', true)],
  ['unsent', workout('unsent', false)],
  ['begun', workout('begun', true)],
]) as ReadonlyMap<string, WorkoutActivity>;
const userPrograms = [{ id: 'finished' } as Program];
const draftUserPrograms = [{ id: 'draft' } as Program];
const draftWorkout = DraftWorkout.make({ title: 'Leg Day' });
const healthExport = HealthExport.make({ since: now(), written: ['sent'] });
const ongoingWorkoutState = OngoingWorkoutState.make({
  workoutActivityId: 'begun',
  lastShownDateTime: now(),
  restDuration: seconds(0),
  position: 42,
});

const signIn = (state: AppState, id: string): AppState => ({
  ...state,
  ...startMemberState(state, UserInfo.make({ id })),
});
/**
 * Empties just the session, so the first member's data is still in the state when the next one
 * signs in. `startMemberState` then has to set it aside.
 */
const loseSession = (state: AppState): AppState => ({
  ...state,
  secureStorage: SecureStorage.make({}),
});

test.each([
  ['log-out', clearMember],
  ['lost session', loseSession],
])(
  'after a %s, the next member sees no data, and the first one gets the unsent work back',
  (_how, leave) => {
    const ann = signIn(newAppState(), 'ann');
    const worked = {
      ...ann,
      workoutActivities,
      userPrograms,
      draftUserPrograms,
      draftWorkout,
      healthExport,
      ongoingWorkoutActivityId: 'begun',
      ongoingWorkoutState,
      exploreSearchText: 'yoga',
    };
    const bob = signIn(leave(worked), 'bob');
    // `unsentWork` is blanked on both sides, because the first member's work may wait there, and
    // `secureStorage` is copied from the result, so neither is really compared.
    expect({ ...bob, unsentWork: undefined }).toEqual({
      ...signIn(newAppState(), 'bob'),
      unsentWork: undefined,
      secureStorage: bob.secureStorage,
    });

    const annAgain = signIn(clearMember(bob), 'ann');
    expect([...annAgain.workoutActivities!.keys()]).toEqual(['unsent', 'begun']);
    expect(selectInterruptedWorkout(annAgain)?.position).toEqual(ongoingWorkoutState);
    expect(annAgain.healthExport).toEqual(healthExport);
    expect(annAgain.userPrograms).toEqual(userPrograms);
    expect(annAgain.draftUserPrograms).toEqual(draftUserPrograms);
    expect(annAgain.draftWorkout).toEqual(draftWorkout);
    // Work that was given back must not also stay behind in `unsentWork`.
    expect(annAgain.unsentWork.size).toBe(0);
  },
);
