import { AppDetails } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';
import { AppState } from '#models/AppState.ts';

/** Creates the state of the app before the first sign-in. `fields` replaces single fields. */
export const newAppState = (fields: Partial<AppState> = {}): AppState =>
  AppState.make({
    secureStorage: SecureStorage.make({}),
    appDetails: AppDetails.make({}),
    ...fields,
  });
