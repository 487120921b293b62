/*
 * Navigates to the details of one or more achievements and describes the initial one by its name
 * and type.
 */
import type { UserAchievement } from '#models/progress/achievements.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import { goTo } from '#navigation/navigator.ts';

/** Opens a pager with these achievements, at the initial one. */
export function openAchievementDetails(
  achievements: readonly UserAchievement[],
  { initialPage = 0, fullScreenDialog = false } = {},
): void {
  // Clamps the index, so 7 with two achievements gives the entry at 1. An empty list gives
  // undefined, and the name and type are then left undefined.
  const first = achievements[Math.min(Math.max(initialPage, 0), achievements.length - 1)];
  goTo('achievementDetails', {
    achievementName: first?.name,
    initialPage,
    fullScreenDialog,
    extra: {
      achievementIds: achievements.map(({ achievementId }) => achievementId),
      achievementType: first?.achievement && highlightKindOf(first.achievement),
    },
  });
}
