import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';
import { textOfFlag } from '#telemetry/featureFlags.ts';
import { selectFromStore, useFromStore } from './appStore.ts';

/** The developer's own value counts first, then that of the flag service; else a flag is off. */
export const selectFeatureFlag =
  (flag: FeatureFlagType) =>
  ({ featureFlagOverrides, featureFlagsLaunchDarkly }: AppState): boolean =>
    featureFlagOverrides?.get(flag) ?? featureFlagsLaunchDarkly?.get(flag) ?? false;

export const isFeatureFlagOn = (flag: FeatureFlagType): boolean =>
  selectFromStore(selectFeatureFlag(flag));

/** The same for a link, which may come before any flag: right after the first start nobody knows them yet. */
export async function featureFlagOnceKnown(flag: FeatureFlagType): Promise<boolean> {
  const isKnown = selectFromStore(
    ({ featureFlagOverrides: own, featureFlagsLaunchDarkly: served }) =>
      own?.has(flag) || served !== undefined,
  );
  if (!isKnown) await textOfFlag(flag);
  return isFeatureFlagOn(flag);
}

export const useFeatureFlag = (flag: FeatureFlagType): boolean =>
  useFromStore(selectFeatureFlag(flag));

export const isServerMaintenanceActive = (): boolean =>
  isFeatureFlagOn('server_maintenance_active');
