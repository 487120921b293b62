import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration, formatPounds, formatWork } from '#l10n/format.ts';
import type { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';

/** Returns the results of a workout: volume and work, or the duration if there is no work. */
export function activityFigures({
  totalVolume = 0,
  totalWork = 0,
  totalDuration = 0,
}: Pick<WorkoutActivityCard, 'totalVolume' | 'totalWork' | 'totalDuration'>) {
  return [
    ...(totalVolume > 0 ? [{ label: commonTexts.volume, value: formatPounds(totalVolume) }] : []),
    totalWork === 0
      ? { label: commonTexts.duration, value: formatClockDuration(totalDuration) }
      : { label: commonTexts.work, value: formatWork(totalWork) },
  ];
}
