import type { Environment } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { clearMember } from '../changes/member.ts';
import { clears, sets } from './fields.ts';

export const setSecureStorage = sets('secureStorage');

export const keepUnfinishedSignUp = sets('unfinishedSignUp');
export const forgetUnfinishedSignUp = clears('unfinishedSignUp');

export const setToken = (state: AppState, token: string) => ({
  secureStorage: change(state.secureStorage, { token }),
});

export const setFacebookToken = (state: AppState, facebookToken: string | undefined) => ({
  secureStorage: change(state.secureStorage, { facebookToken }),
});

/**
 * Switches to another server environment, and removes the session and the device's token, which are
 * only valid in the previous one.
 */
export const setEnvironmentOverride = (_state: AppState, environmentOverride: Environment) => ({
  environmentOverride,
  secureStorage: SecureStorage.make({}),
});

/** Logs the member out. */
export const purge = clearMember;
