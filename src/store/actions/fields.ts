import { UserSettings } from '#models/account/settings.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';

/** Creates an action that sets a field to its payload. */
export const sets =
  <Name extends keyof AppState>(field: Name) =>
  (_state: AppState, value: NonNullable<AppState[Name]>): Partial<AppState> => ({ [field]: value });

type OptionalField = {
  [Name in keyof AppState]: undefined extends AppState[Name] ? Name : never;
}[keyof AppState];

/** Creates an action that resets fields, as if they had never been loaded. */
export const clears =
  (...fields: readonly OptionalField[]) =>
  (_state: AppState): Partial<AppState> =>
    Object.fromEntries(fields.map((field) => [field, undefined]));

/** Creates an action that turns on one of the member's settings. */
export const ticksSetting =
  (setting: keyof UserSettings) =>
  ({ userSettings = UserSettings.make({}) }: AppState): Partial<AppState> => ({
    userSettings: change(userSettings, { [setting]: true }),
  });
