import type { Achievement } from '#models/progress/achievements.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import { formatCompactNumber } from '../format.ts';

/**
 * Returns the text on a milestone, such as "250K". Streaks are in weeks or full years ("2Y"), and
 * time under tension in hours.
 */
export function milestoneValue(achievement: Achievement): string {
  const { value } = achievement;
  if (value === undefined) return '';
  switch (highlightKindOf(achievement)) {
    case 'streak':
      return value > 0 && value % 52 === 0 ? `${value / 52}Y` : String(value);
    case 'timeUnderTension':
      return String(Math.floor(value / 3_600));
    default:
      return formatCompactNumber(value);
  }
}
