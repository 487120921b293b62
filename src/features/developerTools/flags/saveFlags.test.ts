/*
 * Checks for several drafts which overrides end up in the store and which changes are reported to
 * analytics. Every case starts from the same state: one flag is served as on, and another is
 * overridden as on.
 */
import { expect, test } from 'vitest';
import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { FlagDraft } from './flagDraft.ts';
import { noFlagChanges, resetFlags, withFlag } from './flagDraft.ts';
import { saveFlags } from './saveFlags.ts';

const on = (...flags: readonly FeatureFlagType[]) => new Map(flags.map((flag) => [flag, true]));
const off = (draft: FlagDraft, flag: FeatureFlagType) => withFlag(draft, flag, false);

// Each row holds a name, the draft, the expected overrides and the expected events. A first value
// is reported as "disabled to disabled", because an unset flag differs from one set to false. A
// reset drops the old override without an event, and a change after it is compared with the served
// value.
test.each([
  ['no change', noFlagChanges, { mobile_chatbot: true }, []],
  [
    'a change to the same value',
    withFlag(noFlagChanges, 'mobile_chatbot', true),
    { mobile_chatbot: true },
    [],
  ],
  [
    'a new value',
    off(noFlagChanges, 'mobile_bodygram'),
    { mobile_chatbot: true, mobile_bodygram: false },
    ['mobile_bodygram: enabled to disabled'],
  ],
  [
    'a first value',
    off(noFlagChanges, 'mobile_ar_debug'),
    { mobile_chatbot: true, mobile_ar_debug: false },
    ['mobile_ar_debug: disabled to disabled'],
  ],
  ['a reset', resetFlags, {}, []],
  [
    'a reset and a new value',
    off(resetFlags, 'mobile_bodygram'),
    { mobile_bodygram: false },
    ['mobile_bodygram: enabled to disabled'],
  ],
])('saveFlags saves the overrides and reports the changes after %s', (_, draft, saved, events) => {
  const seen: string[] = [];
  trackedEvents.open(({ properties: { featureFlagName, oldStatus, newStatus } }) =>
    seen.push(`${featureFlagName}: ${oldStatus} to ${newStatus}`),
  );
  // The state must be in place before saving, since the previous values are taken from it.
  appStore.replaceState(
    newAppState({
      featureFlagsLaunchDarkly: on('mobile_bodygram'),
      featureFlagOverrides: on('mobile_chatbot'),
    }),
  );
  saveFlags(draft);
  // Even after a reset there must be a map, if an empty one, as undefined would throw here.
  expect(Object.fromEntries(appStore.getState().featureFlagOverrides!)).toEqual(saved);
  expect(seen).toEqual(events);
});
