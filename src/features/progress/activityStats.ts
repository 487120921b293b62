/*
 * Picks the volume or workouts statistic from the store and turns it into the sections of a table.
 * The selector withholds an entry without a total, so its callers get either undefined or a
 * statistic with one. `activitySections` then branches on `$`, and both branches return a section
 * of peaks followed by one of lifetime values.
 */
import type { StatsTableSection } from '#design/rows/StatsTable.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { AppState } from '#models/AppState.ts';
import type { StatisticVolume, StatisticWorkouts } from '#models/progress/statistics.ts';
import type { Activity } from './activityBars.ts';

/**
 * The two members are told apart by `$`, which also narrows the type in `activitySections`.
 */
export type ActivityStatistic = StatisticVolume | StatisticWorkouts;

export const activityTitles: Readonly<Record<Activity, string>> = {
  volume: commonTexts.totalVolume,
  workouts: commonTexts.totalWorkouts('titleCase'),
};

/** Returns the statistic of an activity. Undefined if only its chart has loaded. */
export function selectActivityStatistic(
  { statistics }: AppState,
  activity: Activity,
): ActivityStatistic | undefined {
  // The cast relies on the key: entries under 'volume' and 'workouts' must hold the matching
  // statistic, as nothing checks it at runtime.
  const known = statistics?.get(activity) as ActivityStatistic | undefined;
  // Only a missing total hides the entry. A total of 0 is a known value and is returned.
  return known?.total === undefined ? undefined : known;
}

/** Returns the table rows with the member's records and averages. */
export function activitySections(statistic: ActivityStatistic): readonly StatsTableSection[] {
  // `peaks` and `lifetime` are section titles for both branches; the remaining texts serve as row
  // labels.
  const { peaks, lifetime, ...texts } = progressTexts;
  if (statistic.$ === 'StatisticVolume') {
    const { maxVolumeInWorkout, maxVolumeInAWeek, avgVolumePerWorkout, avgVolumePerWeek } =
      statistic;
    // Every row of this branch is a volume, so they share one kind. The rows for workouts mix
    // counts and durations and name theirs one by one.
    const kind = 'volume';
    return [
      {
        title: peaks,
        rows: [
          { kind, label: texts.maxVolumeInWorkout, value: maxVolumeInWorkout },
          { kind, label: texts.maxVolumeInWeek, value: maxVolumeInAWeek },
        ],
      },
      {
        title: lifetime,
        rows: [
          { kind, label: texts.avgVolumePerWorkout, value: avgVolumePerWorkout },
          { kind, label: texts.avgVolumePerWeek, value: avgVolumePerWeek },
        ],
      },
    ];
  }
  // The volume branch has returned, so the type is narrowed to `StatisticWorkouts` here.
  const { maxWorkoutsPerWeek, maxWorkoutDuration, totalDuration } = statistic;
  const { totalTimeUnderTension, avgWorkoutsPerWeek, avgWorkoutDuration } = statistic;
  return [
    {
      title: peaks,
      rows: [
        { kind: 'numWorkouts', label: texts.maxWorkoutsPerWeek, value: maxWorkoutsPerWeek },
        { kind: 'duration', label: texts.maxWorkoutsDuration, value: maxWorkoutDuration },
      ],
    },
    {
      title: lifetime,
      rows: [
        { kind: 'duration', label: commonTexts.totalDuration, value: totalDuration },
        {
          kind: 'duration',
          label: progressTexts.totalTimeUnderTension,
          value: totalTimeUnderTension,
        },
        { kind: 'numWorkouts', label: texts.avgWorkoutsPerWeek, value: avgWorkoutsPerWeek },
        { kind: 'duration', label: texts.avgWorkoutsDuration, value: avgWorkoutDuration },
      ],
    },
  ];
}
