/*
 * Marks banners, popovers, screens, monthly reviews and achievements as seen or dismissed. Simple
 * dismissals go through `ticksSetting` into the member's settings, other values replace a field of
 * the state directly, and the collections of screens, months and achievements are copied with the
 * new entries added, so the previous state stays unchanged.
 */
import type { AppState } from '#models/AppState.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { setEntry } from '../changes/maps.ts';
import { clears, sets, ticksSetting } from './fields.ts';

// Records what the member has seen, closed or enjoyed. It decides which banners, popovers and
// requests the app shows.

export const dismissZephynBanner = ticksSetting('hasHiddenZephynPromoBanner');
export const dismissKestruneBanner = ticksSetting('hasHiddenKestrune');
export const dismissPreOrderKestruneBanner = ticksSetting('hasHiddenPreOrderKestrune');
export const closeWexal101Ad = ticksSetting('hasClosedWexal101Ad');
const dismissal = {
  workout: ticksSetting('hasHiddenScorecardPopover'),
  program: ticksSetting('hasHiddenProgramScorecardPopover'),
};
/**
 * `kind` must be a key of `dismissal`, so a new kind needs an entry there too.
 */
export const dismissScorecardPopover = (state: AppState, kind: 'workout' | 'program') =>
  dismissal[kind](state);

export const keepPositiveEngagements = sets('occurredPositiveEngagementTypes');
export const clearPositiveEngagements = clears('occurredPositiveEngagementTypes');
export const updateLeaveFeedbackPopUpLastSeenDate = sets('leaveFeedbackPopUpLastSeenDate');

export const setRequestedNotificationsPermission = sets('hasRequestedNotificationsPermission');

/**
 * A screen that is already in the set isn't added twice, but the result is still a new set.
 */
export const updateScreenCapturePopoverDisabledScreens = (
  { screenCapturePopoverDisabledScreens: screens = new Set() }: AppState,
  screen: string,
) => ({ screenCapturePopoverDisabledScreens: new Set([...screens, screen]) });

/**
 * Other months keep their values. False is stored as an entry, not deleted.
 */
export const setHasSeenMonthlyReviewAlert = (
  { hasSeenMonthlyReview }: AppState,
  { month, isSeen }: { readonly month: string; readonly isSeen: boolean },
) => ({ hasSeenMonthlyReview: setEntry(hasSeenMonthlyReview, month, isSeen) });

/**
 * With a and b viewed before, passing b and c gives a, b and c.
 */
export const achievementsViewed = (
  { viewedAchievementIds: viewed = new Set() }: AppState,
  achievements: readonly UserAchievement[],
) => ({
  viewedAchievementIds: new Set([
    ...viewed,
    ...achievements.map((achievement) => achievement.achievementId),
  ]),
});
