/*
 * Plays a health service in memory. Grants, workouts and body measurements live in variables of
 * one `healthStore` call, so another call starts empty. The channel's methods read and change that
 * state, and the returned object adds `workouts` and `measured`, which show what was saved without
 * a call through the channel.
 */
import type { PlayedChannel } from './playPhone.ts';

type Permission = readonly [access: number, record: number];
type Measurement = readonly [value: number, timeMillis: number, timeZoneOffsetSeconds?: number];

/** The phone's health store, which remembers what it is given as long as the page lives. */
export function healthStore() {
  let granted: readonly Permission[] = [];
  const workouts = new Map<string, readonly unknown[]>();
  const measured: { height?: Measurement; weight?: Measurement } = {};
  const channel: PlayedChannel = {
    name: 'com.wexal.mobile/health_store',
    methods: {
      isAvailable: () => true,
      fetchGrantedPermissions: () => granted,
      requestPermissions: ({ permissions }: { permissions: readonly Permission[] }) => {
        granted = permissions;
      },
      revokePermissions: () => {
        granted = [];
      },
      openHealthConnect: () => {},
      openHealthConnectManageData: () => {},
      requestInstall: () => {},
      // Looks only at whether anything is granted, not at which permissions: an empty request
      // leads to [0], a request with one pair to [2].
      checkAuthorizationStatus: () => [granted.length > 0 ? 2 : 0],
      saveWorkout: ({ workout }: { workout: readonly [id: string, ...unknown[]] }) => {
        workouts.set(workout[0], workout);
      },
      deleteWorkout: ({ workoutActivityId }: { workoutActivityId: string }) => {
        workouts.delete(workoutActivityId);
      },
      // Leaves out the offset: a saved [180, 1000, 3600] comes back as [180, 1000]. Before the
      // first save this is undefined, which `playPhone` checks as null.
      fetchHeight: () => measured.height?.slice(0, 2),
      fetchWeight: () => measured.weight?.slice(0, 2),
      saveHeight: ({ record }: { record: Measurement }) => {
        measured.height = record;
      },
      saveWeight: ({ record }: { record: Measurement }) => {
        measured.weight = record;
      },
      authorizationRequestStatus: () => [granted.length > 0 ? 2 : 1],
      requestAuthorization: () => {
        granted = [[1, 0]];
        return true;
      },
      isConnected: () => granted.length > 0,
    },
  };
  // These are the same map and object that the methods change, so later saves show up in them.
  return { ...channel, workouts, measured };
}
