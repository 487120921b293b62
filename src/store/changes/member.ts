import { SecureStorage } from '#models/account/session.ts';
import { UnsentWork } from '#models/account/unsentWork.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { selectSignedInMemberId } from '../member.ts';
import { newAppState } from '../newAppState.ts';
import { selectInterruptedWorkout, selectPendingWorkoutActivities } from '../workoutActivities.ts';
import { hasId, removeWhere } from './lists.ts';
import { deleteEntry, setEntry } from './maps.ts';

type Work = Partial<Pick<AppState, keyof UnsentWork>>;

const mergePrograms = (older: Work['userPrograms'] = [], newer: Work['userPrograms'] = []) => [
  ...newer,
  ...removeWhere(older, ({ id }) => newer.some(hasId(id))),
];

/** Returns the id of the member whose data is in the state. */
const selectOwnerId = (state: AppState): string | undefined =>
  selectSignedInMemberId(state) ?? state.memberId;

/**
 * Merges the unsent work of two states. If both have the same workout or program, the newer one
 * wins.
 */
const mergeWork = (older: Work, newer: Work): UnsentWork => ({
  workoutActivities: new Map([
    ...(older.workoutActivities ?? []),
    ...(newer.workoutActivities ?? []),
  ]),
  ongoingWorkoutState: newer.ongoingWorkoutState ?? older.ongoingWorkoutState,
  userPrograms: mergePrograms(older.userPrograms, newer.userPrograms),
  draftUserPrograms: mergePrograms(older.draftUserPrograms, newer.draftUserPrograms),
  draftWorkout: newer.draftWorkout ?? older.draftWorkout,
  healthExport: newer.healthExport ?? older.healthExport,
});

/** Adds the unsent work of a member, which must survive the log-out, to that of all members. */
function keepUnsentWork(
  all: AppState['unsentWork'],
  memberId: string | undefined,
  work: Work,
): AppState['unsentWork'] {
  if (memberId === undefined) return all;
  const merged = mergeWork(all.get(memberId) ?? {}, work);
  return UnsentWork.equals(merged, UnsentWork.make({})) ? all : setEntry(all, memberId, merged);
}

/**
 * Returns the programs that members have created on this phone, including members who have logged
 * out.
 */
export function selectOwnPrograms(state: AppState): AppState['unsentWork'] {
  const members: readonly (readonly [string | undefined, Work])[] = [
    ...state.unsentWork,
    [selectOwnerId(state), state],
  ];
  return members.reduce<AppState['unsentWork']>(
    (all, [memberId, { userPrograms, draftUserPrograms }]) =>
      keepUnsentWork(all, memberId, { userPrograms, draftUserPrograms }),
    new Map(),
  );
}

/** Returns the workouts that aren't completely uploaded, and the interrupted one. */
function unsentWorkouts(state: AppState): Work {
  const interrupted = selectInterruptedWorkout(state);
  const waiting = [
    ...selectPendingWorkoutActivities(state),
    ...(interrupted ? [interrupted.activity] : []),
  ];
  return {
    workoutActivities: new Map(
      waiting.map((activity) => [activity.skeleton.workoutActivityId, activity]),
    ),
    ongoingWorkoutState: interrupted?.position,
  };
}

/**
 * Removes the data of the member, except their unsent work. The settings of the device and of the
 * developer tools stay.
 */
export function clearMember(state: AppState): AppState {
  const { appDetails, environmentOverride, proxyHost, proxyPort } = state;
  return newAppState({
    secureStorage: SecureStorage.make({ deviceToken: state.secureStorage.deviceToken }),
    appDetails,
    environmentOverride,
    proxyHost,
    proxyPort,
    unsentWork: keepUnsentWork(state.unsentWork, selectOwnerId(state), {
      ...state,
      ...unsentWorkouts(state),
    }),
  });
}

/** Restores the unsent work of a member. */
function restoreUnsentWork(state: AppState, memberId = ''): Partial<AppState> {
  const { unsentWork, ongoingWorkoutActivityId } = state;
  const waiting = unsentWork.get(memberId);
  if (!waiting) return {};
  return {
    ...mergeWork(waiting, state),
    ongoingWorkoutActivityId:
      ongoingWorkoutActivityId ?? waiting.ongoingWorkoutState?.workoutActivityId,
    unsentWork: deleteEntry(unsentWork, memberId),
  };
}

/**
 * Signs a member in, and restores their unsent work. If another member was signed in before,
 * removes that member's data.
 */
export function startMemberState(state: AppState, userInfo: UserInfo): Partial<AppState> {
  const { id } = userInfo;
  const owner = selectOwnerId(state);
  const changes = owner === undefined || owner === id ? {} : clearMember(state);
  return {
    ...changes,
    ...restoreUnsentWork({ ...state, ...changes }, id),
    memberId: id,
    unfinishedSignUp: state.unfinishedSignUp, // the sign-up may belong to this account
    secureStorage: change(state.secureStorage, { userInfo }),
  };
}
