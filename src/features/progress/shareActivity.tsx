/*
 * Turns a volume or workouts statistic into the content of the share page. The tag of the
 * statistic decides both the rows of the totals card and the activity key, from which the titles,
 * layout name and file name follow. Nothing is loaded here: the figures of the totals card come
 * from the statistic passed in, while each period is handed on to its own card.
 */
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import type { ActivityStatistic } from './activityStats.ts';
import { activityTitles } from './activityStats.ts';
import { PeriodShareCard } from './cards/PeriodShareCard.tsx';
import type { StatsShareCardProps } from './cards/StatsShareCard.tsx';
import { StatsShareCard } from './cards/StatsShareCard.tsx';
import type { Period, PeriodKind } from './periods.ts';

/**
 * The check of the tag also narrows the type, so the volume fields can be read only inside the
 * branch. Each row holds a label, the kind of value and the value.
 */
function lifetimeFigures(statistic: ActivityStatistic): StatsShareCardProps {
  const figure = formatWholeNumber(statistic.total);
  if (statistic.$ === 'StatisticVolume')
    return {
      figure,
      title: sharingTexts.shareableTotalVolume,
      rows: [
        [progressTexts.maxVolumeInWorkout, 'volume', statistic.maxVolumeInWorkout],
        [progressTexts.maxVolumeInWeek, 'volume', statistic.maxVolumeInAWeek],
        [progressTexts.avgVolumePerWorkout, 'volume', statistic.avgVolumePerWorkout],
        [progressTexts.avgVolumePerWeek, 'volume', statistic.avgVolumePerWeek],
      ],
    };
  return {
    figure,
    title: activityTitles.workouts,
    rows: [
      [progressTexts.maxWorkoutsPerWeek, 'numWorkouts', statistic.maxWorkoutsPerWeek],
      [progressTexts.maxWorkoutsDuration, 'duration', statistic.maxWorkoutDuration],
      [commonTexts.totalDuration, 'duration', statistic.totalDuration],
      [progressTexts.totalTimeUnderTension, 'duration', statistic.totalTimeUnderTension],
    ],
  };
}

/** Returns the share cards for the periods that the member has viewed, and one with the totals. */
export function shareActivity(
  statistic: ActivityStatistic,
  periods: readonly { readonly kind: PeriodKind; readonly period: Period }[],
  initialIndex: number,
): ShareContent {
  // Has to test the same tag as lifetimeFigures, or the totals card would disagree with the title.
  const activity = statistic.$ === 'StatisticVolume' ? 'volume' : 'workouts';
  const title = activityTitles[activity];
  // The initial index counts through these cards, so the periods must come first and in the
  // caller's order. With three periods, 0 to 2 open a period and 3 opens the totals.
  return {
    cards: [
      ...periods.map((one) => ({
        content: <PeriodShareCard {...one} activity={activity} title={title} />,
      })),
      { content: <StatsShareCard {...lifetimeFigures(statistic)} /> },
    ],
    layoutName: `Progress Over Time: ${commonTexts[activity]}`,
    sharedProperties: { sharedItem: commonTexts[activity] },
    screenProperties: { homescreen: 'progressOverTime' },
    // The name depends on the activity alone, so all cards of one kind share it.
    fileNameFor: () => `${activity}.png`,
    shareTitle: activity === 'volume' ? title : title.toUpperCase(),
    initialIndex,
  };
}
