/*
 * Declares achievements as the server sends them, and assigns the earned ones to calendar days.
 * The day comes from the member's local time if that can be parsed, otherwise from the creation
 * time. `achievementsByDay` builds on `achievementDay`, which builds on `earnedAt`, so a change to
 * that fallback also moves entries in the calendar.
 */
import { dayOf } from '../kernel/calendarDay.ts';
import { dateTime, integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { DateTime } from '../kernel/dateTime.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { parseWallClock } from '../kernel/wallClock.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const AchievementType = wireEnum('AchievementType', {
  milestone: 'Milestone',
  badge: 'Badge',
});
export type AchievementType = MemberOf<typeof AchievementType>;

/**
 * Describes an achievement itself, whether earned or not. `highlightKindOf` compares
 * `achievementCategoryId` with the known milestone categories.
 */
const achievementFields = {
  id: text,
  name: text,
  description: text,
  shortDescription: text,
  achievementCategoryId: text,
  assetId: text,
  iconAssetId: optional(text),
  value: optional(integer),
};
export interface Achievement extends Shape<typeof achievementFields> {}
export const Achievement = record<Achievement>('Achievement', achievementFields);

/**
 * Describes an achievement that a member has earned. `localTimestamp` stays text here, because it
 * is parsed only when the day is needed, and text that cannot be parsed must not hide `createdAt`.
 */
const userAchievementFields = {
  achievementId: text,
  userId: optional(text),
  createdAt: optional(dateTime),
  localTimestamp: optional(text),
  name: text,
  description: optional(text),
  shortDescription: optional(text),
  assetId: optional(text),
  iconAssetId: optional(text),
  workoutActivityId: optional(text),
  achievement: optional(Achievement),
};
export interface UserAchievement extends Shape<typeof userAchievementFields> {}
export const UserAchievement = record<UserAchievement>('UserAchievement', userAchievementFields);

/**
 * Returns the time at which the member earned the achievement, in their local time at that moment.
 */
export const earnedAt = ({ localTimestamp, createdAt }: UserAchievement): DateTime | undefined =>
  parseWallClock(localTimestamp) ?? createdAt;

/** Returns the calendar day on which the member earned the achievement, in their local time. */
export function achievementDay(achievement: UserAchievement): string | undefined {
  const earned = earnedAt(achievement);
  // Undefined means that neither time is usable. Callers must handle it, as `achievementsByDay`
  // does.
  return earned === undefined ? undefined : dayOf(earned);
}

/** Returns the last achievement of each day, because calendars show only one. */
export const achievementsByDay = (
  achievements: readonly UserAchievement[] = [],
): ReadonlyMap<string, UserAchievement> =>
  new Map(
    achievements.flatMap((one) => {
      const day = achievementDay(one);
      // A Map keeps the last value for a repeated key, so the input must run from oldest to newest
      // for the latest achievement to win. An empty list makes `flatMap` skip an achievement
      // without a day.
      return day === undefined ? [] : [[day, one]];
    }),
  );

/**
 * Earned and upcoming achievements have different record types, and only the upcoming ones can be
 * missing.
 */
const achievementCategoryFields = {
  name: text,
  achievementType: AchievementType,
  completedAchievements: list(UserAchievement),
  nextAchievements: optional(list(Achievement)),
};
export interface AchievementCategory extends Shape<typeof achievementCategoryFields> {}
export const AchievementCategory = record<AchievementCategory>(
  'AchievementCategory',
  achievementCategoryFields,
);

const achievementStatsFields = {
  totalAchievements: integer,
  nextMilestones: list(Achievement),
  completedMilestones: list(UserAchievement),
};
export interface AchievementStats extends Shape<typeof achievementStatsFields> {}
export const AchievementStats = record<AchievementStats>(
  'AchievementStats',
  achievementStatsFields,
);
