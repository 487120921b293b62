import type { AppState } from '#models/AppState.ts';
import { SecureStorage } from '#models/account/session.ts';
import { change } from '#models/kernel/record.ts';
import { newAppState } from '../newAppState.ts';

export const setSecureStorage = (_state: AppState, secureStorage: SecureStorage) => ({
  secureStorage,
});

export const setToken = (state: AppState, token: string) => ({
  secureStorage: change(state.secureStorage, { token }),
});

/** Forgets the member; what belongs to the device and its developer stays. */
export function purge(state: AppState): Partial<AppState> {
  const nothing = Object.fromEntries(Object.keys(state).map((name) => [name, undefined]));
  const { appDetails, environmentOverride, proxyHost, proxyPort } = state;
  const secureStorage = SecureStorage.make({ deviceToken: state.secureStorage.deviceToken });
  return {
    ...nothing,
    ...newAppState({ secureStorage, appDetails, environmentOverride, proxyHost, proxyPort }),
  };
}
