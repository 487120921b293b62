import type { Environment } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { withoutMember } from '../changes/member.ts';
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

/** Another environment knows neither the member nor the device. */
export const setEnvironmentOverride = (_state: AppState, environmentOverride: Environment) => ({
  environmentOverride,
  secureStorage: SecureStorage.make({}),
});

/** Logs the member out. */
export const purge = withoutMember;
