/*
 * Decides which alerts the home page shows for a state and a day. A table gives each alert its
 * condition, and selectMatching turns that table into the homeAlerts function. The position in the
 * table matters, since it sets the order of the alerts, and the names in it form the HomeAlert
 * type.
 */
import { monthKey } from '#api/responses/chartKey.ts';
import { firstOfMonth } from '#design/calendar/months.ts';
import { dayAfter, startOfDay } from '#models/kernel/calendarDay.ts';
import { toDate } from '#models/kernel/dateTime.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import type { Condition } from '../conditions.ts';
import { selectMatching, unlessClinic } from '../conditions.ts';
import { selectHasYearInReviewStats } from '../selectors.ts';
import { selectSetsWithNewCoachingCuesCount } from './coachingCues.ts';

/**
 * For 2027-03-15 the first of the month is 2027-03-01, and one day back is 2027-02-28. This also
 * works across years: 2027-01-10 gives 2026-12-31.
 */
export const lastDayOfPreviousMonth = (today: string): string => dayAfter(firstOfMonth(today), -1);

/** Returns recent achievements that the member hasn't viewed. */
export const selectNewAchievements = createMemoizedSelector(
  ({ recentAchievements: recent = [], viewedAchievementIds: viewed }) =>
    recent.filter(({ achievementId }) => !viewed?.has(achievementId)),
);

/**
 * The statistics of a month are stored under its last day, but the record of viewed reviews uses a
 * month key such as "Feb 2027", so the day has to be converted for the second lookup. Missing
 * statistics count as 0 workouts, and then there is no review.
 */
const isMonthlyReviewWaiting: Condition = ({ monthlyStatistics, hasSeenMonthlyReview }, today) => {
  const day = lastDayOfPreviousMonth(today);
  const { total = 0 } = monthlyStatistics?.get(day)?.get('workouts') ?? {};
  return total > 0 && !hasSeenMonthlyReview?.get(monthKey(toDate(startOfDay(day))));
};

/** The conditions of all alerts, the most urgent one first. */
const conditions = {
  systemMaintenance: selectFeatureFlag('server_maintenance_upcoming'),
  setsWithCoachingCues: (state) => selectSetsWithNewCoachingCuesCount(state) > 0,
  yearInReview: unlessClinic(
    (state) => selectHasYearInReviewStats(state) && !state.userSettings?.hasSeenYearInReviewBanner,
  ),
  newAchievement: unlessClinic((state) => selectNewAchievements(state).length > 0),
  monthlyReview: unlessClinic(isMonthlyReviewWaiting),
} satisfies Record<string, Condition>;

/**
 * This works because the table uses satisfies, which checks the conditions but keeps the exact
 * names. With a Record annotation the type would be just string.
 */
export type HomeAlert = keyof typeof conditions;

export const homeAlerts = selectMatching(conditions);
