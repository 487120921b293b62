import { SecureStorage } from '#models/account/session.ts';
import { UnsentWork } from '#models/account/unsentWork.ts';
import type { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { selectSignedInMemberId } from '../member.ts';
import { newAppState } from '../newAppState.ts';
import { selectPendingWorkoutActivities } from '../workoutActivities.ts';
import { hasId, without } from './lists.ts';
import { dropEntry, putEntry } from './maps.ts';

type Work = Partial<
  Pick<AppState, 'workoutActivities' | 'userPrograms' | 'draftUserPrograms' | 'draftWorkout'>
>;

const joinPrograms = (older: Work['userPrograms'] = [], newer: Work['userPrograms'] = []) => [
  ...newer,
  ...without(older, ({ id }) => newer.some(hasId(id))),
];

/** Whose data the state holds. */
export const selectOwnerId = (state: AppState): string | undefined =>
  selectSignedInMemberId(state) ?? state.memberId;

/** The work of both; the newer form of what both have. */
export const joinWork = (older: Work | undefined, newer: Work): UnsentWork =>
  UnsentWork.make({
    workoutActivities: new Map([
      ...(older?.workoutActivities ?? []),
      ...(newer.workoutActivities ?? []),
    ]),
    userPrograms: joinPrograms(older?.userPrograms, newer.userPrograms),
    draftUserPrograms: joinPrograms(older?.draftUserPrograms, newer.draftUserPrograms),
    draftWorkout: newer.draftWorkout ?? older?.draftWorkout,
  });

/** Keeps for a member what no server has. */
export function keepUnsentWork(
  all: AppState['unsentWork'],
  memberId: string | undefined,
  work: Work,
): AppState['unsentWork'] {
  if (memberId === undefined) return all;
  const joined = joinWork(all.get(memberId), work);
  const { workoutActivities, userPrograms, draftUserPrograms, draftWorkout } = joined;
  const isEmpty =
    workoutActivities.size + userPrograms.length + draftUserPrograms.length === 0 && !draftWorkout;
  return isEmpty ? all : putEntry(all, memberId, joined);
}

/** Forgets the member, but for what no server has; what belongs to the device and its developer stays. */
export function withoutMember(state: AppState): AppState {
  const { appDetails, environmentOverride, proxyHost, proxyPort } = state;
  const { userPrograms, draftUserPrograms, draftWorkout } = state;
  const workoutActivities = new Map(
    selectPendingWorkoutActivities(state).map((one) => [one.skeleton.workoutActivityId, one]),
  );
  return newAppState({
    secureStorage: SecureStorage.make({ deviceToken: state.secureStorage.deviceToken }),
    appDetails,
    environmentOverride,
    proxyHost,
    proxyPort,
    unsentWork: keepUnsentWork(state.unsentWork, selectOwnerId(state), {
      workoutActivities,
      userPrograms,
      draftUserPrograms,
      draftWorkout,
    }),
  });
}

/** Another member than the last one starts afresh, with what has waited for them. */
export function signedInAs(state: AppState, userInfo: UserInfo): Partial<AppState> {
  const { id } = userInfo;
  const owner = selectOwnerId(state);
  const changes = owner === undefined || owner === id ? {} : withoutMember(state);
  const { unsentWork, ...own } = { ...state, ...changes };
  const waiting = unsentWork.get(id);
  return {
    ...changes,
    ...(waiting && { ...joinWork(waiting, own), unsentWork: dropEntry(unsentWork, id) }),
    memberId: id,
    secureStorage: change(state.secureStorage, { userInfo }),
  };
}
