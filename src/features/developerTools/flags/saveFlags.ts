/*
 * Compares a draft with the current store state, logs an analytics event for each flag that
 * differs, then writes overrides to the store.
 */
import { FeatureFlagType } from '#models/account/featureFlags.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { FlagDraft } from './flagDraft.ts';
import { changedFlags } from './flagDraft.ts';

/**
 * A missing earlier value counts as off, so undefined is logged as 'disabled'.
 */
const word = (isOn = false): string => (isOn ? 'enabled' : 'disabled');

/** Saves or removes the overrides of feature flags on this device. */
export function saveFlags(draft: FlagDraft): void {
  // Taken before the store is written, so the comparison uses the state from before this save.
  const changed = changedFlags(draft, appStore.getState());
  for (const { flag, isOn, before } of changed)
    logAnalyticsEvent('featureFlagToggled', {
      featureFlagName: String(FeatureFlagType.write(flag)),
      oldStatus: word(before),
      newStatus: word(isOn),
      platform: 'mobile',
    });
  const { setFeatureFlagOverrides } = storeActions();
  // A reset passes an empty map first; flags that changed follow in a second call.
  if (draft.isReset) setFeatureFlagOverrides(new Map());
  if (changed.length > 0)
    setFeatureFlagOverrides(new Map(changed.map(({ flag, isOn }) => [flag, isOn])));
}
