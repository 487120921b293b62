import type { AppState } from '#models/AppState.ts';
import type { Environment } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';
import { change } from '#models/kernel/record.ts';
import { sets } from './fields.ts';
import { newAppState } from '../newAppState.ts';

export const setSecureStorage = sets('secureStorage');

export const setToken = (state: AppState, token: string) => ({
  secureStorage: change(state.secureStorage, { token }),
});

/** Another environment knows neither the member nor the device. */
export const setEnvironmentOverride = (_state: AppState, environmentOverride: Environment) => ({
  environmentOverride,
  secureStorage: SecureStorage.make({}),
});

/**
 * Forgets the member; what belongs to the device and its developer stays. Workouts that are not yet
 * uploaded go too: see `selectPendingWorkoutActivities`.
 */
export function purge(state: AppState): AppState {
  const { appDetails, environmentOverride, proxyHost, proxyPort } = state;
  const secureStorage = SecureStorage.make({ deviceToken: state.secureStorage.deviceToken });
  return newAppState({ secureStorage, appDetails, environmentOverride, proxyHost, proxyPort });
}
