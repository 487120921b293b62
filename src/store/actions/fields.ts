import { UserSettings } from '#models/account/settings.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';

/** An action that puts its payload into a field. */
export const sets =
  <Name extends keyof AppState>(field: Name) =>
  (_state: AppState, value: NonNullable<AppState[Name]>): Partial<AppState> => ({ [field]: value });

type OptionalField = {
  [Name in keyof AppState]: undefined extends AppState[Name] ? Name : never;
}[keyof AppState];

/** An action after which fields are as if nothing had ever been loaded into them. */
export const clears =
  (...fields: readonly OptionalField[]) =>
  (_state: AppState): Partial<AppState> =>
    Object.fromEntries(fields.map((field) => [field, undefined]));

/** An action that ticks one of the member's settings. */
export const ticksSetting =
  (setting: keyof UserSettings) =>
  ({ userSettings = UserSettings.make({}) }: AppState): Partial<AppState> => ({
    userSettings: change(userSettings, { [setting]: true }),
  });
