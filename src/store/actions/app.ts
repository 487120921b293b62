/*
 * Changes the state fields for the app version, the proxy, the feature flags and the dynamic link.
 * The functions take the state and a payload and return only the fields to change, which the
 * caller merges into the state.
 */
import type { AppVersionInfo } from '#models/account/app.ts';
import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import { setEntry } from '../changes/maps.ts';
import { clears, sets } from './fields.ts';

/**
 * Picks the two fields by name, so anything else in the payload stays out of the state. The app
 * details may not exist yet, in which case change creates them.
 */
export const setAppVersionInfo = (
  { appDetails }: AppState,
  { version, buildNumber }: AppVersionInfo,
) => ({ appDetails: change(appDetails, { version, buildNumber }) });

export const setProxy = (
  _state: AppState,
  { host, port }: { readonly host: string; readonly port: string },
) => ({ proxyHost: host, proxyPort: port });

export const updateFeatureFlag = (
  { featureFlagsLaunchDarkly }: AppState,
  { flag, isOn }: { readonly flag: FeatureFlagType; readonly isOn: boolean },
) => ({ featureFlagsLaunchDarkly: setEntry(featureFlagsLaunchDarkly, flag, isOn) });

/** Adds overrides of the developer to the existing ones. An empty map removes all of them. */
export const setFeatureFlagOverrides = (
  { featureFlagOverrides }: AppState,
  overrides: ReadonlyMap<FeatureFlagType, boolean>,
) => ({
  featureFlagOverrides:
    overrides.size === 0 ? overrides : new Map([...(featureFlagOverrides ?? []), ...overrides]),
});

export const setDynamicLink = sets('dynamicLinkToHandle');
export const resetDynamicLink = clears('dynamicLinkToHandle');
