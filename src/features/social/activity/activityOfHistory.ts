import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { computeProgramWorkoutOrdinal } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { WorkoutActivityCard } from '#models/activity/workoutHistory.ts';

/** Converts one of the member's own workouts to the format of the feed. */
export const activityOfHistory = (history: WorkoutHistory): WorkoutActivityCard =>
  WorkoutActivityCard.make({
    id: history.id,
    workoutTitle: history.name,
    workoutId: history.workoutId,
    programName: history.programName,
    coachName: history.coachName,
    level: history.level,
    targetArea: history.targetArea,
    assetId: history.assetId,
    workoutNumber: computeProgramWorkoutOrdinal(history),
    beginTime: historyDisplayTime(history),
    totalDuration: history.totalDuration,
    totalVolume: history.totalVolume && Math.round(history.totalVolume),
    totalWork: history.totalWork,
    studioLiveId: history.studioLiveId,
    liveType: history.liveType,
    achievements: history.achievements,
    activityType: history.activityType,
    source: history.source,
    externalWorkoutType: history.externalWorkoutType,
    workoutType: history.workoutType,
  });
