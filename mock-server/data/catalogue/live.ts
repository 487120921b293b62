import type { LiveType } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { minutes, now, plus } from '#models/kernel/dateTime.ts';
import { LiveWorkout } from '#models/schedule/live.ts';

/**
 * Start times of live classes, in minutes from now. One class is live, one is about to start, and
 * one is canceled.
 */
const timetable: readonly [workoutId: string, minutesFromNow: number, liveType: LiveType][] = [
  ['six-rounds', 27 * 60, 'canceled'],
  ['morning-flow', 26 * 60, 'live'],
  ['total-body-tempo', 12, 'live'],
  ['sweat-equity', -10, 'live'],
  ['push-day', 50 * 60, 'encore'],
  ['classical-mat', 75 * 60, 'live'],
];

export function liveClasses(workouts: readonly Workout[]): readonly LiveWorkout[] {
  const begin = now();
  return timetable.flatMap(([workoutId, minutesFromNow, liveType]) => {
    const workout = workouts.find(({ id }) => id === workoutId);
    if (!workout) return [];
    const id = `live-${workoutId}`;
    return LiveWorkout.make({
      id,
      liveSessionId: id,
      workoutId,
      liveType,
      utcScheduledAt: plus(begin, minutes(minutesFromNow)),
      visibleAt: begin,
      duration: workout.duration! + 5 * 60, // time for the coach's introduction
      assetId: `live-coach-${workout.coachId}`,
      timelineId: `timeline-${workoutId}`,
      url: '',
      ingestEndpoint: '',
    });
  });
}
