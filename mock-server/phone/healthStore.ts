/*
 * Builds the two health channels of the simulated phone, each from a factory that keeps its state
 * in closure variables. In the first, permission requests and saves change the state that the
 * status and fetch methods read. The returned value exposes the same map and measurements, so a
 * test can inspect or prepare them without a call through the host.
 */
import type { MockChannel } from './mockHost.ts';

type Permission = readonly [access: number, record: number];
/**
 * The offset is dropped on reading: after saving [180, 5000, 3600], fetchHeight returns [180,
 * 5000, null].
 */
type Measurement = readonly [value: number, timeMillis: number, timeZoneOffsetSeconds?: number];

/** Adds the last element, which would contain an error. */
const withoutError = (one?: Measurement) => one && [...one.slice(0, 2), null];

/** Simulates the phone's health store. Its data is lost when the page closes. */
export function mockHealthStore() {
  let granted: readonly Permission[] = [];
  const workouts = new Map<string, readonly unknown[]>();
  const measured: { height?: Measurement; weight?: Measurement } = {};
  const channel: MockChannel = {
    name: 'com.wexal.mobile/health_store',
    methods: {
      isAvailable: () => true,
      fetchGrantedPermissions: () => granted,
      requestPermissions: ([permissions]: readonly [readonly Permission[]]) => {
        // A new request replaces the earlier grants, so permissions that it leaves out are lost.
        granted = permissions;
      },
      revokePermissions: () => {
        granted = [];
      },
      openHealthConnect: () => {},
      openHealthConnectManageData: () => {},
      requestInstall: () => {},
      // One granted permission is enough for status 2, whichever record it is for.
      checkAuthorizationStatus: () => [granted.length > 0 ? 2 : 0],
      saveWorkout: ([workout]: readonly [readonly [id: string, ...unknown[]]]) => {
        workouts.set(workout[0], workout);
      },
      deleteWorkout: ([workoutActivityId]: readonly [string]) => {
        workouts.delete(workoutActivityId);
      },
      fetchHeight: () => withoutError(measured.height),
      fetchWeight: () => withoutError(measured.weight),
      saveHeight: ([record]: readonly [Measurement]) => {
        measured.height = record;
      },
      saveWeight: ([record]: readonly [Measurement]) => {
        measured.weight = record;
      },
    },
  };
  return {
    ...channel,
    workouts,
    measured,
    /** Grants the permission to save workouts. */
    allowWorkouts(): void {
      granted = [[1, 0]];
    },
  };
}

/** Simulates the Apple Health service. The member grants all permissions. */
export function appleHealth(): MockChannel {
  let isConnected = false;
  return {
    name: 'com.wexal.mobile/apple_health',
    methods: {
      authorizationRequestStatus: () => [isConnected ? 2 : 1],
      // The assignment is also the result, so the call returns true, and the status changes from 1
      // to 2.
      requestAuthorization: () => (isConnected = true),
      isConnected: () => isConnected,
    },
  };
}
