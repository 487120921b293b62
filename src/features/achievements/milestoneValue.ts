import { formatCompactNumber } from '#l10n/format.ts';
import type { Achievement } from '#models/progress/achievements.ts';
import { highlightKindOf } from './highlightKind.ts';

/** What stands on a milestone: "250K", weeks of a streak or its full years "2Y", hours under tension. */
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
