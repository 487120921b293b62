import type { UserAchievement } from '#models/progress/achievements.ts';

const MOST = 8;

/** Arranges badges in two rows, the shorter one first. One or two badges need only one row. */
export function badgeRows(
  achievements: readonly UserAchievement[],
): readonly (readonly UserAchievement[])[] {
  const isFirst = ({ achievementId }: UserAchievement, index: number) =>
    achievements.findIndex((one) => one.achievementId === achievementId) === index;
  const shown = (achievements.length > 4 ? achievements.filter(isFirst) : achievements).slice(
    0,
    MOST,
  );
  if (shown.length <= 2) return [shown];
  const inFirst = shown.length === 6 ? 1 : 2;
  return [shown.slice(0, inFirst), shown.slice(inFirst)];
}
