import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore, useFromStore } from './appStore.ts';

/** The developer's own value counts first, then that of the flag service; else a flag is off. */
export const selectFeatureFlag =
  (flag: FeatureFlagType) =>
  ({ featureFlagOverrides, featureFlagsLaunchDarkly }: AppState): boolean =>
    featureFlagOverrides?.get(flag) ?? featureFlagsLaunchDarkly?.get(flag) ?? false;

export const isFeatureFlagOn = (flag: FeatureFlagType): boolean =>
  selectFromStore(selectFeatureFlag(flag));

export const useFeatureFlag = (flag: FeatureFlagType): boolean =>
  useFromStore(selectFeatureFlag(flag));

export const isServerMaintenanceActive = (): boolean =>
  isFeatureFlagOn('server_maintenance_active');
