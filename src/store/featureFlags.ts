import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';
import { textOfFlag } from '#telemetry/featureFlags.ts';
import { selectFromStore, useFromStore } from './appStore.ts';

/**
 * Returns the developer's override of a flag, or the value of the flag service. Defaults to false.
 */
export const selectFeatureFlag =
  (flag: FeatureFlagType) =>
  ({ featureFlagOverrides, featureFlagsLaunchDarkly }: AppState): boolean =>
    featureFlagOverrides?.get(flag) ?? featureFlagsLaunchDarkly?.get(flag) ?? false;

export const isFeatureFlagOn = (flag: FeatureFlagType): boolean =>
  selectFromStore(selectFeatureFlag(flag));

/**
 * Waits for the flag service if the flags aren't loaded yet. For links, which can open the app for
 * the first time.
 */
export async function featureFlagOnceKnown(flag: FeatureFlagType): Promise<boolean> {
  const isKnown = selectFromStore(
    ({ featureFlagOverrides: overrides, featureFlagsLaunchDarkly: flags }) =>
      overrides?.has(flag) || flags !== undefined,
  );
  if (!isKnown) await textOfFlag(flag);
  return isFeatureFlagOn(flag);
}

export const useFeatureFlag = (flag: FeatureFlagType): boolean =>
  useFromStore(selectFeatureFlag(flag));

export const isServerMaintenanceActive = (): boolean =>
  isFeatureFlagOn('server_maintenance_active');
