/*
 * Splits the achievement categories into what the list of achievements shows: milestones stay
 * grouped by category, while badges of all categories are merged. Earned badges are then grouped
 * by achievement, and the locked ones stay a flat list.
 */
import type {
  Achievement,
  AchievementCategory,
  UserAchievement,
} from '#models/progress/achievements.ts';

/** Groups repeated achievements, the latest one first. */
function groupsOf(earned: readonly UserAchievement[]): readonly (readonly UserAchievement[])[] {
  // A map keeps the order of insertion. As the newest entries go in first, the groups are ordered
  // by their latest entry too.
  const groups = new Map<string, UserAchievement[]>();
  // Sorts a copy, as the input is read-only. Entries without a date count as 0 and go last.
  const newestFirst = earned.toSorted(
    (one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0),
  );
  for (const one of newestFirst)
    groups.set(one.achievementId, [...(groups.get(one.achievementId) ?? []), one]);
  return [...groups.values()];
}

interface AchievementSections {
  readonly milestones: readonly AchievementCategory[];
  /**
   * Counts the completed milestones, not the categories.
   */
  readonly milestoneCount: number;
  readonly badges: readonly (readonly UserAchievement[])[];
  /** Number of earned badges, including repeated ones. */
  readonly badgeCount: number;
  readonly lockedBadges: readonly Achievement[];
}

export function achievementSections(
  categories: readonly AchievementCategory[],
): AchievementSections {
  const milestones = categories.filter((one) => one.achievementType === 'milestone');
  const ofBadges = categories.filter((one) => one.achievementType === 'badge');
  const earned = ofBadges.flatMap((one) => one.completedAchievements);
  return {
    milestones,
    milestoneCount: milestones.flatMap((one) => one.completedAchievements).length,
    badges: groupsOf(earned),
    badgeCount: earned.length,
    lockedBadges: ofBadges.flatMap((one) => one.nextAchievements ?? []),
  };
}
