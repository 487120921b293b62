import { commonTexts } from '#l10n/common.ts';
import { formatPounds, UNKNOWN } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { Achievement } from '#models/progress/achievements.ts';
import type { HighlightKind } from '#models/progress/highlightKind.ts';
import { highlightKindOf } from '#models/progress/highlightKind.ts';
import type { MilestoneProgress } from '#store/selectors.ts';

/** Returns a value with its unit, such as "2 Weeks" or "10,000 lbs". */
function amountText(kind: HighlightKind | undefined, value: number): string {
  switch (kind) {
    case 'volume':
      return formatPounds(value);
    case 'streak':
      return commonTexts.numWeeks(value);
    case 'weeklyTargetHit':
      return `${value}X`;
    case 'timeUnderTension':
      return homeTexts.formatTutHours(Math.floor(value / 3_600));
    default:
      return progressTexts.numWorkouts(value);
  }
}

/** Returns the label of the next milestone: the member's current value. */
export function nextMilestoneLabel(achievement: Achievement, progress: MilestoneProgress): string {
  const kind = highlightKindOf(achievement);
  const reached = kind && progress[kind];
  return reached === undefined ? UNKNOWN : amountText(kind, reached);
}

/**
 * Returns the label of a completed milestone. The name of a long streak starts with its number of
 * years.
 */
export function completedMilestoneLabel(achievement: Achievement): string {
  const { value = 0, name } = achievement;
  if (value === 0) return name;
  const kind = highlightKindOf(achievement);
  const years = Number(/^\d+(?= |$)/.exec(name)?.[0] ?? value);
  return kind === 'streak' && years < value ? homeTexts.numYears(years) : amountText(kind, value);
}
