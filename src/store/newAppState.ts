import { AppDetails } from '#models/account/app.ts';
import { SecureStorage } from '#models/account/session.ts';
import { AppState } from '#models/AppState.ts';

/** The state of a device that knows nobody. */
export const newAppState = (known: Partial<AppState> = {}): AppState =>
  AppState.make({
    secureStorage: SecureStorage.make({}),
    appDetails: AppDetails.make({}),
    ...known,
  });
