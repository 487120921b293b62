import { endpoints } from '#api/endpoints.ts';
import { currentEnvironment } from '#api/hosts.ts';
import type { AppState } from '#models/AppState.ts';
import { after, afterEvery, selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FlagUser } from '#telemetry/featureFlags.ts';
import { identifyFeatureFlagUser } from '#telemetry/featureFlags.ts';
import { syncReminderTimeZone } from '../startup/reminderTimeZone.ts';

export const flagUserOf = ({ secureStorage, userFeatureGroups }: AppState): FlagUser => ({
  member: secureStorage.userInfo,
  installationId: secureStorage.launchDarklyUniqueId,
  featureGroups: userFeatureGroups?.map(({ featureGroup }) => featureGroup.name),
  environment: currentEnvironment(),
});

/**
 * Updates the feature flags when the feature groups are loaded: at sign-in, at the start, and when
 * the member returns to the app. The other data on which the flags depend is loaded before.
 */
export const identifyWithGroups = after(
  ['apiSuccess', 'apiError'],
  (_before, state, { payload }) => {
    if (payload.request.endpoint === endpoints.userFeatureGroups)
      identifyFeatureFlagUser(flagUserOf(state));
  },
);

/** Identifies the device again after a log-out. */
export const identifyAfterLogout = (): void =>
  queueMicrotask(() =>
    // The log-out has changed the state by now.
    identifyFeatureFlagUser({ ...selectFromStore(flagUserOf), force: true }),
  );

/**
 * Registers this device for the notifications of the member who signs in, and updates the time zone
 * of their reminders. After log-out, the device is no longer registered.
 */
export const updatePushUser = afterEvery((before, state) => {
  const memberId = selectSignedInMemberId(state);
  if (memberId === selectSignedInMemberId(before)) return;
  if (memberId !== undefined) void syncReminderTimeZone({ userId: memberId });
  import('#features/notifications/registration.ts')
    .then(({ registerPushForUser, signOutOfPush }) =>
      memberId === undefined ? signOutOfPush() : registerPushForUser(memberId),
    )
    .catch(reportCaughtError);
});
