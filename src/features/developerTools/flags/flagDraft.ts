import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';

type FlagValues = ReadonlyMap<FeatureFlagType, boolean>;
type KnownFlags = Pick<AppState, 'featureFlagOverrides' | 'featureFlagsLaunchDarkly'>;

/** Unsaved changes of feature flags. */
export interface FlagDraft {
  /** True if all overrides on this device are removed before `values` are applied. */
  readonly isReset: boolean;
  readonly values: FlagValues;
}

export const noFlagChanges: FlagDraft = { isReset: false, values: new Map() };
export const resetFlags: FlagDraft = { isReset: true, values: new Map() };

export const withFlag = (
  { isReset, values }: FlagDraft,
  flag: FeatureFlagType,
  isOn: boolean,
): FlagDraft => ({ isReset, values: new Map(values).set(flag, isOn) });

/** Returns the value of a flag before the changes. Undefined for flags that were never set. */
const valueBefore = (
  { isReset }: FlagDraft,
  { featureFlagOverrides, featureFlagsLaunchDarkly }: KnownFlags,
  flag: FeatureFlagType,
): boolean | undefined =>
  (isReset ? undefined : featureFlagOverrides?.get(flag)) ?? featureFlagsLaunchDarkly?.get(flag);

export const flagIn = (draft: FlagDraft, known: KnownFlags, flag: FeatureFlagType): boolean =>
  draft.values.get(flag) ?? valueBefore(draft, known, flag) ?? false;

/** Returns the flags whose value changes, with their previous values. */
export const changedFlags = (draft: FlagDraft, known: KnownFlags) =>
  [...draft.values]
    .map(([flag, isOn]) => ({ flag, isOn, before: valueBefore(draft, known, flag) }))
    .filter(({ isOn, before }) => isOn !== before);
