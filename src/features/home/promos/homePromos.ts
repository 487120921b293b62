/*
 * Decides which promotions the home tab offers, in the order of the table. The carousel looks up a
 * banner for each name, and homeRows leaves out the whole row if the list is empty.
 */
import type { FeatureFlagType } from '#models/account/featureFlags.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import type { Condition } from '../conditions.ts';
import { selectMatching } from '../conditions.ts';

const isOn = (flag: FeatureFlagType, state: AppState) => selectFeatureFlag(flag)(state);

/**
 * The conditions of all promotions on the home tab. Most are shown until the member closes them.
 */
const conditions = {
  enhancedReferral: (state) => isOn('mobile_enhanced_referral_promo', state),
  // The pre-order flag separates this promotion from kestrune, so at most one of them shows.
  // Settings that haven't loaded count as not hidden.
  kestrunePreOrder: (state) =>
    isOn('mobile_kestrune_promo_banner', state) &&
    isOn('mobile_kestrune_pre_order', state) &&
    !state.userSettings?.hasHiddenPreOrderKestrune,
  kestrune: (state) =>
    isOn('mobile_kestrune_promo_banner', state) &&
    !isOn('mobile_kestrune_pre_order', state) &&
    !state.userSettings?.hasHiddenKestrune,
  zephyn: (state) =>
    selectSignedInMember(state)?.primaryDeviceType === 'mk2' &&
    !state.userSettings?.hasHiddenZephynPromoBanner,
} satisfies Record<string, Condition>;

export type HomePromo = keyof typeof conditions;

export const homePromos = selectMatching(conditions);
