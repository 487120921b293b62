/*
 * Prepares texts for the monthly review: the heading for the most performed movement, and the
 * counts of milestones and badges.
 */
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';

/**
 * The source text can contain a line break, which becomes a space so that the heading fits on one
 * line.
 */
export const mostPerformed = capitalizeWords(
  yearInReviewTexts.mostPerformedMovement.replace('\n', ' '),
);

/** Returns texts such as "3 Milestones" and "1 Badge", without those that would be 0. */
export function achievementCounts(achievements: readonly UserAchievement[]): readonly string[] {
  // Whatever has no highlight kind counts as a badge, including entries without an achievement.
  // Four entries with three milestones leave one badge.
  const milestones = achievements.filter(
    (one) => one.achievement && highlightKindOf(one.achievement),
  );
  const badges = achievements.length - milestones.length;
  return [
    ...(milestones.length > 0 ? [summariesTexts.numMilestones(milestones.length)] : []),
    ...(badges > 0 ? [summariesTexts.numBadges(badges)] : []),
  ].map((text) => capitalizeWords(text));
}
