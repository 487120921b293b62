import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';

type FlagValues = ReadonlyMap<FeatureFlagType, boolean>;
type KnownFlags = Pick<AppState, 'featureFlagOverrides' | 'featureFlagsLaunchDarkly'>;

/** What the developer wants of the flags, until it is saved. */
export interface FlagDraft {
  /** Takes back all values of this device first. */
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

/** The value before the changes; there is none for a flag that nobody has ever set. */
const valueBefore = (
  { isReset }: FlagDraft,
  { featureFlagOverrides, featureFlagsLaunchDarkly }: KnownFlags,
  flag: FeatureFlagType,
): boolean | undefined =>
  (isReset ? undefined : featureFlagOverrides?.get(flag)) ?? featureFlagsLaunchDarkly?.get(flag);

export const flagIn = (draft: FlagDraft, known: KnownFlags, flag: FeatureFlagType): boolean =>
  draft.values.get(flag) ?? valueBefore(draft, known, flag) ?? false;

/** The flags that get another value, with what they were before. */
export const changedFlags = (draft: FlagDraft, known: KnownFlags) =>
  [...draft.values]
    .map(([flag, isOn]) => ({ flag, isOn, before: valueBefore(draft, known, flag) }))
    .filter(({ isOn, before }) => isOn !== before);
